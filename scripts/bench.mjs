// Measures the built application and prints one line per value, with its aim. See docs/speed.md.
import { readdirSync } from "node:fs";
import { join, resolve } from "node:path";
import { parseArgs } from "node:util";
import { build } from "./build.mjs";
import { root, setUp } from "./setup.mjs";

const { values: options, positionals } = parseArgs({
  allowPositionals: true,
  options: { built: { type: "boolean" }, slowed: { type: "boolean" }, against: { type: "string" } },
});

const known = readdirSync(join(root, "scripts", "bench", "figures")).map((file) => file.replace(/\.mjs$/, ""));
const unknown = positionals.find((name) => !known.includes(name));
// Checked before the set-up and the build, so that a mistyped name fails at once. Exit code 2
// tells this apart from 1, which means a missed aim or a failed measurement.
if (unknown) {
  console.error(`There is no figure "${unknown}". Choose from: ${known.join(", ")}.`);
  process.exit(2);
}

setUp({ browser: true });
if (!options.built) build();

// Imported only now, since the set-up may have had to install their packages.
const { withApp } = await import("./bench/app.mjs");
const { formatResult, isMissed } = await import("./bench/results.mjs");

/**
 * Without BUILD_DIR, buildDir is undefined and withApp falls back to "build".
 */
const thisBuild = { checkout: root, buildDir: process.env.BUILD_DIR };
for (const name of positionals.length > 0 ? positionals : known) {
  console.log(name);
  const { measure, slowDown } = await import(`./bench/figures/${name}.mjs`);
  try {
    const results = await withApp({ ...thisBuild, slowDown: options.slowed ? slowDown : undefined }, measure);
    // The other checkout is measured with this checkout's figure, from its default build directory
    // and without the slowdown. Results are paired by index, so measure has to return them in a
    // fixed order.
    const others = options.against ? await withApp({ checkout: resolve(options.against) }, measure) : [];
    for (const [index, result] of results.entries()) console.log(`  ${formatResult(result, others[index])}`);
    // Setting the code instead of exiting lets the remaining figures run.
    if (results.some(isMissed)) process.exitCode = 1;
  } catch (error) {
    console.error("  ✗ Not measured:", error);
    process.exitCode = 1;
  }
}
