import "./styles/base.css";

async function main() {
  // A browser lacks half of a phone; a build for a real phone leaves the stand-in out.
  if (import.meta.env.VITE_SIMULATOR !== "off") await (await import("./simulator")).installSimulator();
  const { startApp } = await import("./start");
  startApp();
}

void main();
