/**
 * Fails the build on the bundler's first warning, so that none goes unread.
 *
 * @returns {import("vite").Plugin}
 */
export function failOnWarnings() {
  return {
    name: "ruxo-fail-on-warnings",
    apply: "build",
    // How long the plugins take depends on the machine.
    config: () => ({ build: { rolldownOptions: { checks: { bundlerTimings: false } } } }),
    onLog(level, log) {
      // "use client" in somebody's package means nothing to a page without server components.
      if (log.code === "MODULE_LEVEL_DIRECTIVE") return false;
      if (level === "warn") throw new Error(log.message);
    },
  };
}
