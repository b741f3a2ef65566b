import { defineStore } from "pinia";
import { ref, shallowRef } from "vue";
import type { QV50Reply, Qv50Arguments, Qv50Plugin } from "@/kit/dacPlugins";
import { loadPlugin } from "@/kit/plugins";
import { parseJson } from "@/utils/parseJson";
import { onUserChange } from "../session";
import { recordConnection } from "./connectHistory";

/** The QV50's id in the connection history, whatever id its page was opened with. */
const historyModelId = 2;
/** In ms. */
const readBackDelay = 2000;

const isAccepted = ({ code }: QV50Reply) => code === 0 || code === "0";

async function send<Method extends keyof Qv50Arguments>(plugin: Qv50Plugin, method: Method, values: Qv50Arguments[Method]) {
  const reply = parseJson<QV50Reply>(await new Promise<string>((resolve) => Reflect.apply(plugin[method], plugin, [...values, resolve])));
  if (!reply || !isAccepted(reply)) console.warn(`[qv50] ${method} failed`, reply);
  return reply;
}

async function openPlugin() {
  const plugin = loadPlugin("ostrel_qv50");
  if (!plugin) throw new Error("获取QV50插件实例失败");
  if (!plugin.initUsbConnection) throw new Error("插件缺少initUsbConnection方法");
  const reply = await send(plugin, "initUsbConnection", []);
  if (!reply) throw new Error("解析初始化结果失败");
  if (!isAccepted(reply)) throw new Error(`初始化失败：${reply.msg || "未知错误"}`);
  return plugin;
}

/** The QV50 DAC. Nothing reports an unplugging: the store stays ready, and calls answer with failure codes. */
export const useQV50Store = defineStore("useQV50Store", () => {
  const qv50Instance = shallowRef<Qv50Plugin | null>(null);
  const isInitialized = ref(false);
  const initError = ref<string | null>(null);

  const isQV50Ready = () => qv50Instance.value !== null && isInitialized.value;

  function resetQV50() {
    qv50Instance.value = null;
    isInitialized.value = false;
    initError.value = null;
  }

  // The next user's start-up adds the DAC to their devices too.
  onUserChange(resetQV50);

  /** Never rejects, and has no time-out: the plugin may be waiting for the USB permission. */
  async function initQV50() {
    initError.value = null;
    try {
      qv50Instance.value = await openPlugin();
      isInitialized.value = true;
      recordConnection(historyModelId);
      return { code: 0, msg: "初始化成功" };
    } catch (error) {
      console.warn("[qv50] the start-up failed", error);
      resetQV50();
      initError.value = (error as Error).message;
      return { code: -1, msg: initError.value };
    }
  }

  /** Calls the ready DAC at once, without queue or time-out. Rejects with a refusal; an unreadable reply gives `undefined`. */
  async function call<Method extends keyof Qv50Arguments>(method: Method, ...values: Qv50Arguments[Method]) {
    const reply = await send(qv50Instance.value!, method, values);
    if (reply && !isAccepted(reply)) throw reply;
    return reply;
  }

  /** Logs what the DAC holds a while after a change. */
  function readBack(method: "readOutputGain" | "readFilterWorkMode") {
    setTimeout(async () => {
      if (isQV50Ready()) console.info(`[qv50] ${method}`, await call(method).catch((error) => error));
    }, readBackDelay);
  }

  return { qv50Instance, isInitialized, initError, isQV50Ready, initQV50, resetQV50, call, readBack };
});
