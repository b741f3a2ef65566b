/** What a poll has learnt. Undefined: nothing, ask again. "unknown": the service answered with an error. */
type Poll<Progress, Result> = { progress: Progress; result?: Result | null } | "unknown" | undefined;

/** One kind of job at an outside service. */
export interface JobService<Param, Progress, Result> {
  /** Resolves with the service's id of the job, or with nothing when the submit failed. */
  submit(param: Param): Promise<string | undefined>;
  /** `result` is missing while the job runs, and null when it has failed. */
  query(remoteTaskId: string): Promise<Poll<Progress, Result>>;
}

export interface ManagedTask<Info = unknown> {
  id: number;
  mode: string;
  param: unknown;
  /** The caller's own data. */
  idInfo: Info;
  /** "completed": a poll ended it, with or without a result. "failed": its submit failed. */
  status: "pending" | "running" | "completed" | "failed";
  remoteTaskId?: string;
}

interface Task extends ManagedTask {
  callback(result: unknown, task: ManagedTask): void;
  progressCallback?(progress: unknown, task: ManagedTask): void;
  errorsInARow: number;
}

type AnyService = JobService<unknown, unknown, unknown>;
export type TypesOf<Service> =
  Service extends JobService<infer Param, infer Progress, infer Result> ? { param: Param; progress: Progress; result: Result } : never;

/** In ms. */
const pollPeriod = 3000;
/** After so many the service has lost the job, which would otherwise block its queue for ever. */
const mostErrorsInARow = 3;

/** Queues jobs at outside services: first in, first out, one running job for each mode, and one timer that polls them all. */
export class TaskManager<Services extends Record<string, AnyService>> {
  /** Waiting and running, oldest first. */
  private readonly tasks = new Set<Task>();
  private taskIdCounter = 0;
  private pollingInterval?: ReturnType<typeof setInterval>;
  private isPolling = false;

  constructor(private readonly services: Services) {}

  /** `callback` runs once, with null when the job has failed. Returns the task's id. */
  addTaskList<Mode extends keyof Services & string, Info = undefined>(
    mode: Mode,
    param: TypesOf<Services[Mode]>["param"],
    callback: (result: TypesOf<Services[Mode]>["result"] | null, task: ManagedTask<Info>) => void,
    progressCallback?: (progress: TypesOf<Services[Mode]>["progress"], task: ManagedTask<Info>) => void,
    idInfo?: Info,
  ): number {
    if (!Object.hasOwn(this.services, mode)) throw new Error(`不支持的任務類型: ${mode}`);
    const id = (this.taskIdCounter += 1);
    this.tasks.add({ id, mode, param, callback, progressCallback, idInfo, status: "pending", errorsInARow: 0 });
    this.pollingInterval ??= setInterval(() => void this.pollTasks(), pollPeriod);
    this.processQueues();
    return id;
  }

  getTaskStatus(id: number) {
    return this.find((task) => task.id === id)?.status ?? "not_found";
  }

  /** Drops a task without calling back. Returns whether it was running. */
  cancelTask(id: number): boolean {
    const task = this.find((task) => task.id === id);
    if (task) this.remove(task);
    return task?.status === "running";
  }

  /** Drops every task without calling back. */
  destroy() {
    for (const task of this.tasks) this.remove(task);
  }

  private find(test: (task: Task) => boolean) {
    return [...this.tasks].find(test);
  }

  /** The oldest task of each mode is the one that runs, or the next to start. */
  private get heads() {
    return Object.keys(this.services).flatMap((mode) => this.find((task) => task.mode === mode) ?? []);
  }

  private processQueues() {
    for (const task of this.heads) if (task.status === "pending") void this.start(task);
  }

  private async start(task: Task) {
    task.status = "running";
    task.remoteTaskId = await this.services[task.mode]!.submit(task.param).catch(() => undefined);
    if (task.remoteTaskId) return;
    console.warn(`[tasks] ${task.mode} task ${task.id} could not be submitted`);
    this.end(task, "failed", null);
  }

  private async pollTasks() {
    if (this.isPolling) return;
    this.isPolling = true;
    for (const task of this.heads) {
      await this.poll(task).catch((error: unknown) => console.warn(`[tasks] polling task ${task.id} failed`, error));
    }
    this.isPolling = false;
    this.processQueues();
  }

  private async poll(task: Task) {
    if (!task.remoteTaskId) return;
    const poll = await this.services[task.mode]!.query(task.remoteTaskId);
    if (!poll || !this.tasks.has(task)) return;
    if (poll === "unknown") {
      task.errorsInARow += 1;
      if (task.errorsInARow === mostErrorsInARow) this.end(task, "completed", null);
      return;
    }
    task.errorsInARow = 0;
    task.progressCallback?.(poll.progress, task);
    if (poll.result !== undefined) this.end(task, "completed", poll.result);
  }

  private end(task: Task, status: "completed" | "failed", result: unknown) {
    if (!this.tasks.has(task)) return;
    this.remove(task);
    task.status = status;
    task.callback(result, task);
  }

  private remove(task: Task) {
    this.tasks.delete(task);
    if (this.tasks.size > 0) return;
    clearInterval(this.pollingInterval);
    this.pollingInterval = undefined;
  }
}
