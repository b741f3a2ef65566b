/**
 * What a device holds of one setting, to tell whether a choice must be sent: the value of the latest command while
 * that is unanswered, else the last one that the device reported or accepted. A failed value can thus be sent again.
 */
export function committedValue<Value>(initial: Value) {
  let accepted = { value: initial, seq: 0 };
  let pending: typeof accepted | undefined;
  let latest = 0;

  return {
    get: () => (pending ?? accepted).value,

    report(value: Value) {
      accepted = { value, seq: latest };
      pending = undefined;
    },

    async track<Result extends { ok: boolean }>(value: Value, command: Promise<Result>) {
      const sent = (pending = { value, seq: (latest += 1) });
      const result = await command;
      if (result.ok && sent.seq >= accepted.seq) accepted = sent;
      if (pending === sent) pending = undefined;
      return result;
    },
  };
}
