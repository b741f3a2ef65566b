/**
 * A facility that a browser can't offer by itself. The shell around the app installs it:
 * the simulator in a browser, native code on a phone.
 */
interface Port<Facility> {
  install(facility: Facility): void;
  use(): Facility;
}

export function definePort<Facility extends object>(name: string, fallback?: Facility): Port<Facility> {
  let installed = fallback;
  return {
    install(facility) {
      installed = facility;
    },
    use() {
      if (!installed) throw new Error(`This phone has no ${name}`);
      return installed;
    },
  };
}
