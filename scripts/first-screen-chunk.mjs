import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";

const FIRST_SCREEN =
  /\/web\/(entry\.client|root|inbox\/navigation\/inbox-layout\.route|inbox\/chats\/(chats-view|chat-thread)\.route)\.tsx?(\?|$)/;

const FORM_LIBRARY = /\/node_modules\/(zod|react-hook-form)\//;

/**
 * Puts all that the first screen needs into one file. Left alone, the bundler makes a file of every few modules that
 * two routes share: over a hundred requests before the first chat shows.
 *
 * @returns {import("vite").Plugin}
 */
export function firstScreenChunk() {
  /** @type {Map<string, readonly string[]>} */
  const imports = new Map();
  /** @type {Set<string> | undefined} */
  let needed;

  function findNeeded() {
    const found = new Set([...imports.keys()].filter((id) => FIRST_SCREEN.test(id)));
    // A set also visits what is added to it on the way.
    for (const id of found) for (const imported of imports.get(id) ?? []) found.add(imported);
    for (const id of found) {
      const library = !id.includes("/node_modules/") && imports.get(id)?.find((path) => FORM_LIBRARY.test(path));
      if (library) throw new Error(`${id} brings ${library} into the first screen. Import the form lazily.`);
    }
    return found;
  }

  return {
    name: "ruxo-first-screen-chunk",
    apply: "build",
    applyToEnvironment: ({ name }) => name === "client",
    configEnvironment(name) {
      if (name !== "client") return;
      const test = (/** @type {string} */ id) => {
        needed ??= findNeeded();
        return needed.has(id);
      };
      return { build: { rolldownOptions: { output: { codeSplitting: { groups: [{ name: "start", test }] } } } } };
    },
    moduleParsed({ id, importedIds }) {
      imports.set(id, importedIds);
    },
  };
}

/** Preloads the first screen's route modules in parallel, which the router would request one by one. */
export function preloadFirstRoutes(/** @type {string} */ clientFolder) {
  const startPage = join(clientFolder, "index.html");
  const links = readdirSync(join(clientFolder, "assets"))
    .filter((name) => /^(inbox-layout|chats-view|chat-thread)\.route-.*\.js$/.test(name))
    .map((name) => `<link rel="modulepreload" href="/app/assets/${name}"/>`);
  writeFileSync(
    startPage,
    readFileSync(startPage, "utf8").replace("</head>", () => `${links.join("")}</head>`),
  );
}
