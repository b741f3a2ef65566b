/**
 * Joins a page and its opener by two queues, one for each direction. An event goes straight to the
 * handlers of its name, or is kept until the first one is registered, so either side may emit
 * before the other listens. Payloads are passed on as they are, not copied.
 */
type Handler = (payload: never) => void;

/** One end of the event channel between a page and its opener. */
export interface PageChannel<Incoming = Record<string, never>, Outgoing = Record<string, unknown>> {
  emit<Name extends keyof Outgoing & string>(event: Name, payload: Outgoing[Name]): void;
  on<Name extends keyof Incoming & string>(event: Name, handler: (payload: Incoming[Name]) => void): void;
  off(event: keyof Incoming & string, handler?: Handler): void;
}

class EventQueue {
  private readonly handlers = new Map<string, Set<Handler>>();
  private readonly kept: { event: string; payload: unknown }[] = [];

  deliver(event: string, payload: unknown) {
    const handlers = this.handlers.get(event);
    // A set that `off` has emptied counts as no handler, so events are kept again.
    if (!handlers?.size) {
      this.kept.push({ event, payload });
      return;
    }
    // Copied, so that handlers may be added or removed during the round without changing it.
    for (const handler of [...handlers]) handler(payload as never);
  }

  on(event: string, handler: Handler) {
    const handlers = this.handlers.get(event) ?? new Set();
    this.handlers.set(event, handlers.add(handler));
    const waiting = this.kept.filter((message) => message.event === event);
    for (const message of waiting) {
      // Taken out before the call: if the handler throws, this message is gone but the later ones
      // stay kept.
      this.kept.splice(this.kept.indexOf(message), 1);
      handler(message.payload as never);
    }
  }

  off(event: string, handler?: Handler) {
    if (handler) this.handlers.get(event)?.delete(handler);
    else this.handlers.delete(event);
  }
}

function end(incoming: EventQueue, outgoing: EventQueue): PageChannel {
  return {
    emit: (event, payload) => outgoing.deliver(event, payload),
    on: (event, handler) => incoming.on(event, handler),
    off: (event, handler) => incoming.off(event, handler),
  };
}

/** Creates both ends. Events are buffered until the other end has a handler. */
export function createChannel(): { opener: PageChannel; page: PageChannel } {
  const toOpener = new EventQueue();
  const toPage = new EventQueue();
  // The queues are crossed: what the opener emits enters `toPage`, where the page listens.
  return { opener: end(toOpener, toPage), page: end(toPage, toOpener) };
}
