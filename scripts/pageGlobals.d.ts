// The globals that the benchmarks use inside the page. The simulator's `phone` comes with this import.
import "../e2e/phone";

declare global {
  var feed: { swipe(frames?: number, rest?: number): Promise<number[]>; soundAt?: number; letGoAt: number };
  var library: {
    longTasks: number[];
    tap(selector: string): void;
    time(action: () => unknown, content: string): Promise<number>;
    scroll(): Promise<number>;
  };
  var shop: { shift: number; open(navigate: () => Promise<unknown>, content: string): Promise<{ opened: number; filled: number }> };
  var webGl: { contexts: WeakRef<WebGL2RenderingContext>[]; draws: number; drawnAt: number; tappedAt: number };
  var watched: { writes: number; writing: number; longTasks: number[]; audio?: HTMLMediaElement; soundAt?: number };
}
