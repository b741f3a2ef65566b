/** Files that outlive a restart, by path. */

let database: Promise<IDBDatabase> | undefined;

function open(): Promise<IDBDatabase> {
  // Calls share one connection: the promise is stored before the database has opened, so
  // simultaneous first calls don't open it twice.
  database ??= new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open("phone-files", 1);
    // Runs only when the database is new. The store has no key path, so `put` must be given the
    // path as its key.
    request.onupgradeneeded = () => request.result.createObjectStore("files");
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
  return database;
}

/**
 * `work` must make its request synchronously, since an idle transaction commits by itself.
 */
async function transact<Result>(mode: IDBTransactionMode, work: (files: IDBObjectStore) => IDBRequest<Result>): Promise<Result> {
  const transaction = (await open()).transaction("files", mode);
  const request = work(transaction.objectStore("files"));
  return new Promise((resolve, reject) => {
    // A request can succeed and its transaction still abort, so a write counts only from here.
    transaction.oncomplete = () => resolve(request.result);
    // A full disk ends the whole transaction.
    transaction.onabort = () => reject(transaction.error ?? request.error);
  });
}

export const readFromDisk = (path: string) => transact<File | undefined>("readonly", (files) => files.get(path));
export const pathsOnDisk = async () => (await transact("readonly", (files) => files.getAllKeys())).map(String);
export const writeToDisk = (path: string, file: File) => transact("readwrite", (files) => files.put(file, path));
/**
 * Resolves as well when nothing is stored under the path.
 */
export const removeFromDisk = (path: string) => transact("readwrite", (files) => files.delete(path));
