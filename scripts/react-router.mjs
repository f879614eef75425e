// React Router's command line. It passes Vite the deprecated `envFile` option before it reads any configuration of
// ours, so Vite's warning about that can only be dropped here. Remove this file once React Router passes `envDir`.
const warn = console.warn;
console.warn = (...parts) => {
  if (!String(parts[0]).includes("The `envFile` option is deprecated")) warn(...parts);
};

await import(new URL("bin.js", import.meta.resolve("@react-router/dev/package.json")).href);
