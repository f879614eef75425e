import { writeFileSync } from "node:fs";
import { join, relative } from "node:path";
import { once } from "es-toolkit";

const FIRST_SCREEN =
  /\/web\/(main|root|routing\/landing\/landing-decision\.route|inbox\/navigation\/inbox-layout\.route|inbox\/chats\/(chats-view|chat-thread)\.route)\.tsx?(\?|$)/;

const FORM_LIBRARY = /\/node_modules\/(zod|react-hook-form)\//;
const MESSAGE_BOX = /\/web\/composer\/.*\/ChatComposer\.tsx$/;
const CONNECTIONS = /\/web\/app-shell\/root\/Connections\.tsx$/;
const EDITOR_LIBRARY = /\/node_modules\/@?lexical\//;
/** Its index imports every function. A group takes along those that it really uses. */
const TOOLKIT = /\/node_modules\/es-toolkit\//;
const VIEW_LIBRARY = /\/node_modules\/(react|react-dom|scheduler|react-router|@tanstack\/(query-core|react-query))\//;
/**
 * The start calls about half of these chunks' functions, so browsers compile them all while the files arrive. Several
 * files are compiled side by side, and the page is ready sooner than with one.
 */
const COMPILED_AHEAD = ["libraries", "start", "message-box-kit", "ChatComposer"];
/** What the screens of all sections are made of. The second layer's modules import the first's, never the other way. */
const KIT = /\/web\/(foundation|design-system|icons\/lib\/[^/]+$)/;
const DATA = /\/web\/(services|stores|routing|people)\//;
const FLAGS = /\/web\/icons\/(render-flag|lib\/countries\/)/;
const SHARED = { minShareCount: 2, maxModuleSize: 20_000 };
const TICKET_SCREEN = /\/web\/(inbox\/tickets|composer\/ticket)\/|\/node_modules\/slate/;

/** Beside the client folder: the source files of each script, by which the benchmark knows whose code a page loads. */
export const CHUNK_SOURCES_FILE = "chunk-sources.json";

/**
 * The modules that match, with all that they import statically.
 *
 * @param {Map<string, readonly string[]>} imports
 * @param {{ test: (id: string) => boolean }} entry
 */
function findImported(imports, entry) {
  const found = new Set([...imports.keys()].filter((id) => entry.test(id)));
  // A set also visits what is added to it on the way.
  for (const id of found) for (const imported of imports.get(id) ?? []) found.add(imported);
  return found;
}

/**
 * The modules that match, with all that import them statically.
 *
 * @param {Map<string, readonly string[]>} imports
 * @param {{ test: (id: string) => boolean }} target
 */
function findImporters(imports, target) {
  /** @type {Map<string, string[]>} */
  const importers = new Map([...imports.keys()].map((id) => [id, []]));
  for (const [id, paths] of imports) for (const path of paths) importers.get(path)?.push(id);
  return findImported(importers, target);
}

/**
 * Throws when the chat list or the message box can't load without code of the ticket screens.
 *
 * @param {Map<string, readonly string[]>} imports
 */
export function checkNoTicketCode(imports) {
  for (const id of [...findImported(imports, FIRST_SCREEN), ...findImported(imports, MESSAGE_BOX)]) {
    const ticketCode = !TICKET_SCREEN.test(id) && imports.get(id)?.find((path) => TICKET_SCREEN.test(path));
    if (ticketCode) throw new Error(`${id} brings ${ticketCode} into the first screen of chats. Import it lazily.`);
  }
}

/**
 * Puts all that the first screen needs into two files, its message box into three, the connections into one, and what
 * other screens share into two.
 * Left alone, the bundler makes a file of every few modules that two routes share: over a hundred requests before the
 * first chat shows, and hundreds for the tickets.
 *
 * @returns {import("vite").Plugin}
 */
export function firstScreenChunk() {
  /** @type {Map<string, readonly string[]>} */
  const imports = new Map();
  const getFirstScreen = once(findNeeded);
  const getMessageBox = once(() => findImported(imports, MESSAGE_BOX));
  const getConnections = once(() => findImported(imports, CONNECTIONS));
  const getEditorUsers = once(() => findImporters(imports, EDITOR_LIBRARY));
  const getLibraryUsers = once(() => {
    const isLibrary = (/** @type {string} */ id) => id.includes("/node_modules/") && !isOnFirstScreen(id);
    return findImporters(imports, { test: isLibrary });
  });

  /** @type {(id: string) => boolean} */
  const isOnFirstScreen = (id) => getFirstScreen().has(id) || TOOLKIT.test(id);
  /** @type {(id: string) => boolean} */
  const isInMessageBox = (id) => getMessageBox().has(id) && !TOOLKIT.test(id);
  /** @type {(id: string) => boolean} */
  const isSharedPart = (id) => isInMessageBox(id) && !id.includes("/composer/chat/");
  /**
   * In order of priority. The message box is split so that other screens can use its parts without its editor, and what
   * needs a library stays with the screens that use it.
   *
   * @type {{ name: string, test: (id: string) => boolean, minShareCount?: number, maxModuleSize?: number }[]}
   */
  const groups = [
    // Before the message box, whose files every user of a shared function would otherwise load.
    { name: "libraries", test: (id) => VIEW_LIBRARY.test(id) || TOOLKIT.test(id) },
    { name: "start", test: (id) => getFirstScreen().has(id) },
    { name: "message-box-kit", test: (id) => isSharedPart(id) && !getEditorUsers().has(id) },
    { name: "editor", test: isSharedPart },
    { name: "ChatComposer", test: isInMessageBox },
    // The sockets would otherwise wait for what all screens share.
    { name: "Connections", test: (id) => getConnections().has(id) },
    // Loaded at once, they are all still there when the server has a new build.
    { name: "flags", test: (id) => FLAGS.test(id) },
    { name: "kit", test: (id) => KIT.test(id) && !getLibraryUsers().has(id), ...SHARED },
    { name: "data", test: (id) => DATA.test(id) && !getLibraryUsers().has(id), ...SHARED },
  ];

  function findNeeded() {
    checkNoTicketCode(imports);
    const found = findImported(imports, FIRST_SCREEN);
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
      return { build: { rolldownOptions: { output: { codeSplitting: { groups } } } } };
    },
    moduleParsed({ id, importedIds }) {
      imports.set(id, importedIds);
    },
    generateBundle: {
      // The comment counts only in the first line, where Vite puts one of its own.
      order: "post",
      handler(_, bundle) {
        for (const chunk of Object.values(bundle)) {
          if (chunk.type !== "chunk" || !COMPILED_AHEAD.includes(chunk.name)) continue;
          chunk.code = `//# allFunctionsCalledOnLoad\n${chunk.code}`;
        }
      },
    },
    writeBundle({ dir = "" }, bundle) {
      const sources = Object.values(bundle).flatMap((chunk) =>
        chunk.type === "chunk" ? [[chunk.fileName, chunk.moduleIds.map((id) => relative(process.cwd(), id))]] : [],
      );
      writeFileSync(join(dir, "..", CHUNK_SOURCES_FILE), JSON.stringify(Object.fromEntries(sources)));
    },
  };
}
