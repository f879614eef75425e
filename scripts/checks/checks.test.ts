/*
 * Tests the project's own checks: Biome's lint rules, the structure rules, and the reading of
 * imports and CSS classes. Small files that break or keep a rule are planted in a temporary
 * project. One run of Biome and `checkStructure` over it collects the findings as lines, in which
 * the tests then look up their file. The test of the CSS declarations writes to the same folder,
 * but after those findings are collected.
 */
import { spawnSync } from "node:child_process";
import { cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { root } from "../setup.mjs";
import { readClassNames, writeCssModuleTypes } from "./css-modules.mjs";
import { LAYERS, readImports } from "./imports.mjs";
import { checkStructure } from "./structure.mjs";

const imports = (specifier: string) => `import "${specifier}";\n`;

/**
 * Keeps the rank of each folder while flattening: `services` and `stores` both get 2, so neither
 * comes after the other.
 */
const ORDER = LAYERS.flatMap((folders, rank) => folders.map((folder) => ({ folder, rank })));

/**
 * Pairs each folder with each, itself included. `services` may import `stores` of its own rank 2,
 * but not `routing` of rank 3. A folder's own `@/` path is refused, since a relative one belongs
 * there. The path leads into `preview/` because others may import nothing else of `widget/`, which
 * would otherwise blur the result for the order.
 */
const PAIRS = ORDER.flatMap((from) =>
  ORDER.map((to) => ({
    file: `web/${from.folder}/uses-${to.folder}.ts`,
    source: imports(`@/${to.folder}/preview/module`),
    isAllowed: to.folder !== from.folder && to.rank <= from.rank && to.folder !== "gallery",
  })),
);

/**
 * Each message is a fragment of the expected finding, or the name of a Biome rule. Paths must
 * differ, as a second entry would overwrite the first. In `disguised.ts`, the specifier resolves
 * to `web/inbox/chats/chat` but doesn't start with `@/inbox/`, so the form of the import is
 * reported before the order. An empty source means that the path alone breaks the rule.
 */
const VIOLATIONS: [file: string, source: string, message: string][] = [
  ["web/composer/type.ts", 'export type { Chat } from "@/inbox/chats/chat";', "order of the layers"],
  ["web/composer/lazy.ts", 'export const load = () => import("@/inbox/chats/chat");', "order of the layers"],
  ["web/services/relative.ts", imports("../inbox/chats/chat"), "Between layers"],
  ["web/services/own-layer.ts", imports("@/services/tags/tag"), "Inside a layer"],
  ["web/services/disguised.ts", imports("@/foundation/../inbox/chats/chat"), "Between layers"],
  ["web/inbox/list/chats.ts", imports("../chats/chat"), "order inside inbox/"],
  ["web/inbox/chats/tickets.ts", imports("../tickets/ticket"), "order inside inbox/"],
  ["web/inbox/tickets/navigation.ts", imports("../navigation/menu"), "order inside inbox/"],
  ["web/channels/widget.ts", imports("@/widget/chat/window"), "only preview/"],
  ["web/team/merge.ts", imports("@/foundation/changes/apply-changes"), "it does the merging"],
  ["web/team/node.ts", imports("node:fs"), "noNodejsModules"],
  ["web/team/env.ts", "export const key = process.env.KEY;", "noProcessEnv"],
  ["web/team/helper.ts", imports("@/testing/sample-chats"), "Only tests"],
  ["web/team/backend.ts", imports("../../sandbox/app"), "Outside web/"],
  ["web/team/console.ts", 'console.error("Failed");', "noJsRestrictedProperties"],
  ["web/team/promise.ts", "async function save() {}\nsave();", "noFloatingPromises"],
  ["web/team/cache.ts", "client.setQueryData<string[]>(key, ids);", "Write to the cache with"],
  ["web/team/save.ts", "errorMonitoring.captureException(error);", "Report failures with logError"],
  ["web/team/query.ts", "queryOptions({ queryKey, queryFn: () => ({}) });\nf({ staleTime: 0 });", "stays current"],
  ["web/team/await.ts", 'if (!("Temporal" in globalThis)) await import("temporal-polyfill/global");', "Await inside"],
  ["web/team/routes.ts", 'route("members", () => import("./Members"));', "Name the route module"],
  ["web/team/Team.module.css", ".teamList { margin: 0; }", "Name the class"],
  ["web/team/Name.module.css", ".name { overflow-wrap: anywhere; }", 'Compose "wrapped"'],
  ["desktop/title.ts", "export const title = document.title;", "noRestrictedGlobals"],
  ["desktop/button.ts", imports("../web/design-system/button/Button"), "the host imports only"],
  ["web/team/styled.ts", imports("@emotion/styled"), "Only widget/ makes styles in code"],
  ["sandbox/widget.ts", imports("@/widget/store/ids"), "the sandbox imports only"],
  ["sandbox/screen.ts", imports("@/inbox/chats/chat"), "the sandbox imports only"],
  ["web/utils/anything.ts", "", "No rule covers web/utils/"],
  ["web/inbox/hooks/anything.ts", "", "No rule covers web/inbox/hooks/"],
  ["lib/anything.ts", "", "No rule and no tsconfig"],
  ["web/team/save.ts.old", "", "A stray file?"],
];

/**
 * Near misses of the violations above: a test may import what other code may not, `tickets` comes
 * after `chats`, and `web/routes.ts` counts as part of the shell, which ranks last.
 */
const ALLOWED: [file: string, source: string][] = [
  ["web/team/team.test.ts", imports("node:fs") + imports("@/testing/sample-chats") + imports("../../sandbox/app")],
  ["web/inbox/tickets/chats.ts", imports("../chats/chat")],
  ["web/routes.ts", `${imports("@/inbox/routes")}index(() => import("@/inbox/chats/chat-thread.route"));`],
  ["web/team/fresh.ts", "queryOptions({ ...FRESHNESS.fixed, queryKey, queryFn: () => ({}) });"],
  ["web/foundation/host.ts", imports("../../desktop/contract")],
  ["desktop/config.ts", imports("../web/foundation/config/deployment")],
];

const project = mkdtempSync(join(tmpdir(), "ruxo-checks-"));
afterAll(() => rmSync(project, { recursive: true }));

function write(file: string, source: string): void {
  mkdirSync(dirname(join(project, file)), { recursive: true });
  writeFileSync(join(project, file), source);
}

describe("the lint rules, on a project with planted violations", () => {
  let findings: string[];
  // Matches by substring, so `web/team/save.ts` also gets the lines of `save.ts.old`. The path of
  // an allowed file must therefore not be contained in that of a refused one.
  const findingsOf = (file: string) => findings.filter((line) => line.includes(file)).join("\n");

  beforeAll(() => {
    for (const file of ["biome.json", ".gitignore"]) cpSync(join(root, file), join(project, file));
    for (const { file, source } of PAIRS) write(file, source);
    for (const [file, source] of [...VIOLATIONS, ...ALLOWED]) write(file, source);
    const biome = join(root, "node_modules/@biomejs/biome/bin/biome");
    const args = [biome, "lint", "--reporter=github", "--max-diagnostics=none"];
    const { stdout } = spawnSync(process.execPath, args, { cwd: project, encoding: "utf8" });
    // Paths get forward slashes, so that the lookup by file also works on Windows. The exit code
    // is left aside, since Biome fails by design when it finds errors.
    findings = [...stdout.replaceAll("\\", "/").split("\n"), ...checkStructure(project)];
  }, 60_000);

  it("lets each layer and feature import those before it, and no others", () => {
    // Compares in both directions, and a failure prints the pairs that were judged wrongly.
    expect(PAIRS.filter(({ file, isAllowed }) => isAllowed !== (findingsOf(file) === ""))).toEqual([]);
  });

  it.each(VIOLATIONS)("refuses %s", (file, _source, message) => {
    expect(findingsOf(file)).toContain(message);
  });

  it.each(ALLOWED)("allows %s", (file) => {
    // Silence would also follow if Biome hadn't run; the violations that expect its rule names are
    // what rules that out.
    expect(findingsOf(file)).toBe("");
  });
});

it("finds every kind of import, and no other strings", () => {
  // The line breaks matter, since the pattern anchors at line starts: the first import is found by
  // its closing `} from`. The last line isn't, because no `=` may stand before `from`.
  const source = [
    'import {\n  a,\n  type B,\n} from "multi-line";',
    'export * from "re-export";',
    'type C = import("type").C;',
    'const load = () =>\n  import(\n    "lazy"\n  );',
    "export const text = 'Moved from \"elsewhere\"';",
  ].join("\n");
  expect(readImports(source)).toEqual(["multi-line", "re-export", "type", "lazy"]);
});

it("reads a CSS module's classes from its selectors only", () => {
  // Dots that start no local class are planted in a comment, `:global()`, a string, a URL and
  // decimals.
  const css = `/* .comment {} */
    .a:not(.b--on) > .c__d, :global(.theirs) { composes: x from "./x.module.css"; background: url(e.png); }
    @media (min-width: 1.5em) { .a[data-kind=".f"] { & .nested { margin: 0.5em; } } }`;
  expect(readClassNames(css)).toEqual(["a", "b--on", "c__d", "nested"]);
});

it("keeps the declarations of CSS modules current", () => {
  // A function, so that each expectation reads the file anew and the last one can catch the error.
  const declaration = () => readFileSync(join(project, ".cache/css-types/web/team/Row.module.css.d.ts"), "utf8");
  write("web/team/Row.module.css", ".row {}");
  writeCssModuleTypes(project);
  write("web/team/Row.module.css", ".cell {}");
  writeCssModuleTypes(project);
  expect(declaration()).toContain('"cell"');
  expect(declaration()).not.toContain('"row"');

  // Without its source, the declaration counts as stale and must go too, or TypeScript would still
  // accept the import.
  rmSync(join(project, "web/team/Row.module.css"));
  writeCssModuleTypes(project);
  expect(declaration).toThrow("ENOENT");
});
