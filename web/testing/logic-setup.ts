import "./mocked-clock";
import { beforeEach, vi } from "vitest";

// The tests of a file see their own set of JavaScript's classes, while `fetch` fails with an error of the thread's.
globalThis.TypeError = (await fetch("").catch((error: unknown) => error as TypeError))
  .constructor as TypeErrorConstructor;

class MemoryStorage implements Storage {
  #items = new Map<string, string>();
  get length(): number {
    return this.#items.size;
  }
  key(at: number): string | null {
    return [...this.#items.keys()][at] ?? null;
  }
  getItem(key: string): string | null {
    return this.#items.get(key) ?? null;
  }
  setItem(key: string, value: string): void {
    this.#items.set(key, String(value));
  }
  removeItem(key: string): void {
    this.#items.delete(key);
  }
  clear(): void {
    this.#items.clear();
  }
}

// The minimal browser globals that logic tests need: storage, and a location for the configuration.
beforeEach(() => {
  vi.stubGlobal("localStorage", new MemoryStorage());
  vi.stubGlobal("sessionStorage", new MemoryStorage());
  vi.stubGlobal("location", new URL("http://localhost:4780/app/"));
});
