import { createRequire } from "node:module";

const require = createRequire(import.meta.url);

/** These packages are CommonJS, whose exports are read through a getter at every use. */
const PACKAGES = /^(react|react-dom)(\/jsx-runtime|\/client)?$/;
const NAMED = "?named";

/**
 * Gives React's functions to their users as plain variables, which are shorter and quicker than the bundler's getters.
 *
 * @returns {import("vite").Plugin}
 */
export function namedReact() {
  return {
    name: "ruxo-named-react",
    apply: "build",
    enforce: "pre",
    applyToEnvironment: ({ name }) => name === "client",
    resolveId: {
      filter: { id: PACKAGES },
      async handler(source, importer, options) {
        if (/** @type {{ kind?: string }} */ (options).kind === "require-call" || importer?.endsWith(NAMED)) return;
        const resolved = await this.resolve(source, importer, { ...options, skipSelf: true });
        return resolved && { ...resolved, id: `${resolved.id}${NAMED}` };
      },
    },
    load: {
      filter: { id: /\?named$/ },
      handler(id) {
        const path = id.slice(0, -NAMED.length);
        const names = Object.keys(require(path));
        return [
          `import module from ${JSON.stringify(path)};`,
          "export default module;",
          ...names.map((name) => `export const ${name} = module.${name};`),
        ].join("\n");
      },
    },
  };
}
