import createCache, { type StylisElement, type StylisPlugin } from "@emotion/cache";

const scopes = new WeakMap<StylisElement, Map<string, string>>();

function getScope(element: StylisElement): Map<string, string> {
  if (element.parent) return getScope(element.parent);
  const scope = scopes.get(element) ?? new Map();
  scopes.set(element, scope);
  return scope;
}

/**
 * Replaces a custom property by its value within the rule that declares it, so that the widget's styles neither set
 * nor depend on the custom properties of the page around them. Names that the rule doesn't declare stay as written.
 */
export const CssVariableInliner: StylisPlugin = (element) => {
  if (element.type !== "decl") return;
  const scope = getScope(element);
  const inline = (text: string) => text.replace(/var\((--[\w-]+)\)/g, (use, name: string) => scope.get(name) ?? use);
  const property = String(element.props);
  if (property.startsWith("--")) {
    scope.set(property, inline(String(element.children)));
    element.value = "";
  } else {
    element.value = inline(element.value);
  }
};

/** With `speedy` off, the rules are text in the container's style elements, where markup can take them from. */
export function createStyleCache(container: Node, { speedy }: { speedy?: boolean } = {}) {
  const cache = createCache({ key: "qtro", container, speedy, stylisPlugins: [CssVariableInliner] });
  // Turns off the warnings about selectors that are unsafe in server rendering.
  cache.compat = true;
  return cache;
}
