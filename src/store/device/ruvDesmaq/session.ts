import type { DesmaqCallback, DesmaqReply } from "@/kit/desmaqPlugin";
import type { PluginEvent } from "@/kit/headsetPlugin";
import { parseJson } from "@/utils/parseJson";
import type { DesmaqState } from "./state";

/** A reply that is no JSON has only a `message`, so only `success === false` is a refusal. */
export type Reply<Data = unknown> = Partial<PluginEvent<Data>>;

export function parseRes<Data>(reply: DesmaqReply<Data>): Reply<Data> {
  if (typeof reply !== "string") return reply ?? {};
  return parseJson<Reply<Data>>(reply) ?? { message: reply };
}

function createTimer() {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return {
    /** Replaces the running one. */
    start(ms: number, work: () => void) {
      clearTimeout(timer);
      timer = setTimeout(work, ms);
    },
    clear: () => clearTimeout(timer),
  };
}

/** What the parts of the store share and pages don't see: the timers and the control log. */
export function createSession({ vmkBluetoothPlugin, connectStatus, eqPreset, deviceInfo }: DesmaqState) {
  function logControl(action: string, params: object | null = null, result?: unknown) {
    const now = { connectStatus: connectStatus.value, eqPreset: eqPreset.value, workModeCode: deviceInfo.value.workModeCode };
    console.info(`[ruvDesmaq][control] ${action}`, JSON.stringify({ action, params, result, ...now }));
  }

  /** Logs a call, and returns its callback, which parses and logs the reply. */
  function logged<Data>(action: string, params: object | null, take: (reply: Reply<Data>) => void): DesmaqCallback<Data> {
    logControl(action, params);
    return (answer) => {
      const reply = parseRes(answer);
      logControl(`${action}.callback`, params, reply);
      take(reply);
    };
  }

  function callQuietly(name: "stopScan" | "disconnectDevice") {
    try {
      vmkBluetoothPlugin.value?.[name](() => undefined);
    } catch {
      // Both only tidy up.
    }
  }

  return { logControl, logged, callQuietly, connectTimer: createTimer(), autoConnectTimer: createTimer(), eqWriteTimer: createTimer() };
}

export type Session = ReturnType<typeof createSession>;
