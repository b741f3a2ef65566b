/** A synchronous event bus over a typed table of events. Payloads pass by reference. */
interface EventBus<Events> {
  on<Name extends keyof Events>(event: Name, handler: (payload: Events[Name]) => void): () => void;
  /** Without a handler, all handlers of the event are removed. */
  off<Name extends keyof Events>(event: Name, handler?: (payload: Events[Name]) => void): void;
  emit<Name extends keyof Events>(
    event: Name,
    ...payload: undefined extends Events[Name] ? [payload?: Events[Name]] : [payload: Events[Name]]
  ): void;
  /** Who listens to each event. */
  listeners: ReadonlyMap<keyof Events, ReadonlySet<unknown>>;
}

export function createEventBus<Events>(): EventBus<Events> {
  const handlers = new Map<keyof Events, Set<(payload: never) => void>>();
  return {
    listeners: handlers,
    on(event, handler) {
      const listening = handlers.get(event) ?? new Set();
      handlers.set(event, listening.add(handler));
      return () => listening.delete(handler);
    },
    off(event, handler) {
      if (handler) handlers.get(event)?.delete(handler);
      else handlers.delete(event);
    },
    emit(event, ...payload) {
      for (const handler of [...(handlers.get(event) ?? [])]) {
        try {
          handler(payload[0] as never);
        } catch (error) {
          console.error(`[events] a listener of "${String(event)}" failed`, error);
        }
      }
    },
  };
}
