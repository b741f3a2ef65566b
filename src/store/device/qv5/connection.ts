/*
 * Connects, refreshes and releases the QV5, and keeps the state that tells whether it can be used.
 * A start-up waits for an earlier release, sets the plugin up, holds it and then reads the details
 * through the queue. The queue keeps calls in order, while set-ups run outside it. A page may
 * leave at any point of this, so `isAbandoned` is checked again after the waits, and a DAC that
 * nobody wants any more is released.
 */
import { delay } from "es-toolkit";
import { ref, shallowRef } from "vue";
import type { Qv5Plugin } from "@/kit/dacPlugins";
import { loadPlugin } from "@/kit/plugins";
import { recordConnection } from "../connectHistory";
import { CODES, type CallOptions, type PluginReply, callPluginMethod, isRetryableCode } from "./callPlugin";
import { clampEqIndex } from "./values";

/** In ms. */
const times = { setup: 3000, permissionWait: 12_000, permissionPoll: 600, release: 2000, afterRelease: 200 };

export const notConnected = { code: CODES.notConnected, msg: "未先连接 QV-5" };
const connected = { code: 0, msg: "已连接" };

const setUp = (plugin: Qv5Plugin) => callPluginMethod(plugin, "setupDevice", undefined, { timeout: times.setup });

async function setUpWithPermissionWait(plugin: Qv5Plugin) {
  const deadline = Date.now() + times.permissionWait;
  for (;;) {
    try {
      return await setUp(plugin);
    } catch (error) {
      if (!isRetryableCode(error)) throw error;
      await delay(times.permissionPoll);
      // Checked after the pause, so the wait can overrun its 12 seconds. Set-ups that time out
      // take 3000 + 600 ms a round, and the fourth round ends it at 14,400 ms.
      if (Date.now() >= deadline) throw error;
    }
  }
}

/**
 * A missing plugin, a missing method and a time-out all count as released, so a release can't stop
 * the reconnect that follows it.
 */
const releasePlugin = (plugin: Qv5Plugin | null) =>
  callPluginMethod(plugin, "releaseConnection", undefined, { timeout: times.release }).catch(() => undefined);

function toFailure(error: unknown, fallback: string) {
  const { code, msg, message } = error as PluginReply;
  // An Error that was thrown has no code and becomes -1 with its own message.
  return { code: code ?? CODES.failed, msg: String(msg || message || fallback) };
}

/** The QV5's connection and its call queue. What connects never rejects: it resolves with the number 0 as `code` on success. */
export function createConnection() {
  const qv5Instance = shallowRef<Qv5Plugin | null>(null);
  const isInitialized = ref(false);
  const initError = ref<string | null>(null);
  const modelId = ref<number | null>(null);
  const deviceVersion = ref("");
  const eqIndex = ref(0);
  const connectInfo = shallowRef<PluginReply | null>(null);

  let queue: Promise<unknown> = Promise.resolve();
  let startUp: Promise<PluginReply> | undefined;
  let isReconnecting = false;
  /** From `resetQV5` until a page connects again: a start-up that succeeds meanwhile must release the DAC. */
  let isAbandoned = false;
  /** The release by `resetQV5`, which a new connection waits for. */
  let released: Promise<unknown> | undefined;

  const isQV5Ready = () => qv5Instance.value !== null && isInitialized.value;
  const takePlugin = () => qv5Instance.value ?? loadPlugin("ostrel_qv5") ?? null;

  /** Runs one task at a time, so a call's time-out starts when it leaves the queue. */
  function enqueue<Result>(task: () => Promise<Result>) {
    const result = queue.then(task);
    // The stored promise never rejects. Otherwise one failed call would keep the later tasks from
    // running.
    queue = result.catch(() => undefined);
    return result;
  }

  function callQueued(method: keyof Qv5Plugin, argument?: object, options?: CallOptions) {
    // The plugin is taken when the call is queued, so a reset in the meantime doesn't take it away
    // from the call.
    const plugin = qv5Instance.value;
    return plugin ? enqueue(() => callPluginMethod(plugin, method, argument, options)) : Promise.reject(notConnected);
  }

  function hold(plugin: Qv5Plugin | null, reply: PluginReply | null) {
    qv5Instance.value = plugin;
    isInitialized.value = plugin !== null;
    // The reply object also stands for this connection: the store compares it by identity to tell
    // whether its microphone gain was read in the same one.
    connectInfo.value = reply;
  }

  function clearConnectionState() {
    hold(null, null);
    initError.value = null;
    deviceVersion.value = "";
    eqIndex.value = 0;
  }

  async function readDetails() {
    const read = (method: keyof Qv5Plugin) => callQueued(method).catch((error) => void console.warn(`[qv5] ${method} failed`, error));
    const version = (await read("readDeviceVersion"))?.version;
    // A reset during the read has already cleared the version, and a late answer must not bring it
    // back.
    if (version && isQV5Ready()) deviceVersion.value = String(version);
    const reply = await read("readEqIndex");
    eqIndex.value = reply ? clampEqIndex(reply.index ?? eqIndex.value) : 0;
  }

  async function connect(waitPermission: boolean): Promise<PluginReply> {
    // Without this wait, a release that is still queued could cut the connection that is about to
    // be made.
    await released;
    const plugin = takePlugin();
    if (!plugin) throw new Error("获取 QV5 插件实例失败");
    const reply = await (waitPermission ? setUpWithPermissionWait(plugin) : setUp(plugin));
    hold(plugin, reply);
    // `hold` has to come first, because `resetQV5` releases just the plugin that `qv5Instance`
    // holds.
    if (isAbandoned) resetQV5();
    else await readDetails();
    // Also catches a page that left during the reads. That reset has released the DAC itself.
    if (isAbandoned) return notConnected;
    // Released during the reads, and asked for again since.
    if (!isQV5Ready()) return connect(waitPermission);
    recordConnection(modelId.value);
    // The 0 comes last, so it replaces a "0" or a 200 of the reply.
    return { msg: "初始化成功", ...reply, code: 0 };
  }

  /** Concurrent callers share one start-up. */
  function start(waitPermission: boolean) {
    initError.value = null;
    // The caller that begins the start-up decides about the permission wait. One that joins later
    // gets the same promise, whatever it asked for.
    startUp ??= connect(waitPermission)
      .catch((error) => {
        console.warn("[qv5] the start-up failed", error);
        const failure = toFailure(error, "初始化失败");
        initError.value = failure.msg;
        isInitialized.value = false;
        return failure;
      })
      .finally(() => (startUp = undefined));
    return startUp;
  }

  async function initQV5(id?: number | string | null, { force = false, waitPermission = false } = {}): Promise<PluginReply> {
    // A missing or zero id keeps the earlier one.
    modelId.value = Number(id) || modelId.value;
    // Also rescues a start-up under way that was abandoned: it sees the false at its next check
    // and goes on.
    isAbandoned = false;
    return !force && isQV5Ready() ? connected : start(waitPermission);
  }

  async function reconnect(): Promise<PluginReply> {
    // Reached during the release and the pause, before the reconnect has a start-up of its own to
    // share.
    if (isReconnecting) return startUp ?? (isInitialized.value ? connected : { code: CODES.failed, msg: "重连中" });
    isReconnecting = true;
    await releasePlugin(takePlugin());
    clearConnectionState();
    await delay(times.afterRelease);
    // From here on, `startUp` is what joins the callers. `isAbandoned` is left as it is, so a page
    // that left during the release still gets the DAC released after the set-up.
    isReconnecting = false;
    return start(true);
  }

  function reconnectQV5() {
    isAbandoned = false;
    return reconnect();
  }

  /** The calls under way still reach the DAC. */
  function resetQV5() {
    isAbandoned = true;
    const plugin = qv5Instance.value;
    // The release goes to the end of the queue, behind the calls already there. The state is
    // cleared at once, without waiting for it.
    if (plugin) released = enqueue(() => releasePlugin(plugin));
    clearConnectionState();
  }

  async function refreshHid(): Promise<PluginReply> {
    const plugin = takePlugin();
    if (!plugin) return initQV5(modelId.value, { force: true });
    try {
      const reply = await setUp(plugin);
      hold(plugin, reply);
      if (isAbandoned) {
        resetQV5();
        return notConnected;
      }
      return { msg: "HID 已刷新", ...reply, code: 0 };
    } catch (error) {
      // The handle stays in `qv5Instance`, so a later refresh can use it again.
      isInitialized.value = false;
      return toFailure(error, "HID 刷新失败");
    }
  }

  const state = { qv5Instance, isInitialized, initError, modelId, deviceVersion, eqIndex, connectInfo };
  return { ...state, isQV5Ready, initQV5, reconnectQV5, resetQV5, refreshHid, enqueue, callQueued, reconnect };
}
