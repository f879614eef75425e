// Prints how quick the built application is, one figure a line: its name, its value and the aim.
import { build } from "./build.mjs";
import { setUp } from "./setup.mjs";

setUp({ browser: true });
console.log("Building…");
if (!process.argv.includes("--built")) build();

const { startBenchmark } = await import("./bench/benchmark.mjs");
const { measureStart } = await import("./bench/start.mjs");
const { measureChatSwitch, measureHeap, measureLongThread } = await import("./bench/switching.mjs");
const { measurePushes } = await import("./bench/pushes.mjs");
const { measureLists } = await import("./bench/lists.mjs");

const benchmark = await startBenchmark();
let hasMissedAim = false;
try {
  for (const measure of [
    measureStart,
    measureChatSwitch,
    measureLongThread,
    measurePushes,
    measureHeap,
    measureLists,
  ]) {
    for (const { name, value, aim, unit = "" } of await measure(benchmark)) {
      const isMet = value <= aim;
      hasMissedAim ||= !isMet;
      console.log(`${isMet ? "✓" : "✗"} ${name}: ${Number(value.toFixed(2))}${unit} (at most ${aim}${unit})`);
    }
  }
} finally {
  await benchmark.stop();
}
process.exitCode = hasMissedAim ? 1 : 0;
