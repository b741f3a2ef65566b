/** The value of a JSON text, or undefined when the text is no JSON. */
export function parseJson<Value = unknown>(text: string): Value | undefined {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
