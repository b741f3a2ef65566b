/** Runs work while no other browser tab runs work of that name. It waits its turn; a tab that closes gives its locks up. */
export async function withLock(name: string, work: () => Promise<void>): Promise<void> {
  // Pages that aren't served securely have no locks.
  await (navigator.locks ? navigator.locks.request(name, work) : work());
}
