/** The `findOut` of a call whose reply has no fields of its own. */
export const doneWhen = (isDone: () => Promise<boolean>) => async () => ((await isDone()) ? {} : undefined);
