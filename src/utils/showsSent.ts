/** Whether a record holds all that was sent, as far as it has such fields. Numbers may come back as texts, and texts trimmed. */
export function showsSent(shown: unknown, sent: unknown): boolean {
  if (shown === undefined || shown === null || sent === undefined) return true;
  if (Array.isArray(sent) && (!Array.isArray(shown) || shown.length !== sent.length)) return false;
  if (sent && typeof sent === "object") return Object.entries(sent).every(([name, value]) => showsSent(Object(shown)[name], value));
  if (typeof sent === "number" || typeof shown === "number") return Number(shown) === Number(sent);
  return String(shown).trim() === String(sent).trim();
}
