/*
 * Supplies the app's native plugins and its USB manager from simulated ones. Most plugins are
 * handed out at once as a proxy, while their code is still being imported; calls made in the
 * meantime are passed on when it arrives. The table of loaders ties each plugin's id to its
 * module.
 */
import { type Plugins, plugins } from "@/kit/plugins";
import { usbManager } from "@/kit/usb";
import { missingMethods } from "./devices/missingMethods";
import { avrcpModule } from "./headset";

export const loadDevices = async () => (await import("./devices")).devices;

type Calls = Record<string, (...values: unknown[]) => void>;

/** A handle whose calls wait, in order, for the session's code. Plugins answer later anyway, so the app can't tell. */
function lazySession(load: () => Promise<object>, missingMethod?: () => string): object {
  // The import begins as soon as the handle is made, not at the first call.
  const session = load() as Promise<Calls>;
  // Vue and promises probe an object for members such as "__v_isRef" and "then".
  const isCall = (name: string | symbol): name is string => typeof name === "string" && /^(?!then$|toJSON$)[a-z]/.test(name);
  // Callbacks on one promise run in the order they were added, which keeps the calls in order. The
  // caller gets undefined back, so results can only come through the callbacks it passes.
  const forward =
    (name: string) =>
    (...values: unknown[]) =>
      void session.then((calls) => calls[name]!(...values));
  // The missing method's name is asked for at each access, so a change applies to handles already
  // given out. That member then reads as undefined, as if the plugin lacked it.
  return new Proxy({}, { get: (_, name) => (isCall(name) && name !== missingMethod?.() ? forward(name) : undefined) });
}

/**
 * Loaders that call a create function give every load a session of its own; the others share one
 * object between loads.
 */
const loaders: Record<keyof Plugins, () => object> = {
  AvrcpModule: () => avrcpModule,
  "ot-record": () => lazySession(async () => (await import("./recordPlugin")).createRecordSession()),
  ostrel_olb: () => lazySession(async () => (await import("./devices/earbuds")).earbudPlugin),
  ostrel_vmk: () => lazySession(async () => (await import("./devices/desmaq")).createDesmaqSession()),
  ostrel_zntu: () => lazySession(async () => (await import("./devices/zantu")).zantuPlugin),
  ostrel_qv5: () =>
    lazySession(
      async () => (await import("./devices/qv5Plugin")).createQv5Session(),
      () => missingMethods.ostrel_qv5,
    ),
  ostrel_qv50: () =>
    lazySession(
      async () => (await import("./devices/qv50Plugin")).qv50Session,
      () => missingMethods.ostrel_qv50,
    ),
  // The module itself serves as the session, so its exported names are the plugin's methods.
  ostrel_localMusic: () => lazySession(() => import("./music/scanner")),
  ostrel_mosd: () => lazySession(async () => (await import("./devices/headsetPlugin")).createHeadsetSession()),
};

export function installPlugins() {
  plugins.install({ load: (id) => loaders[id]() });
  usbManager.install({ open: async () => (await import("./devices/zantu")).usbManager });
}
