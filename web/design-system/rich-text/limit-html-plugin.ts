import type { Root, RootContent } from "hast";

const TAG = /<(\/?)([a-z][a-z\d-]*)/g;
/** Elements that end without a closing tag. */
const ENDS_BY_ITSELF = /^(?:br|hr|img|li|p|t[dhr])$/;

/** A tag that is never closed opens again in every element behind it. This many elements take 0.2 s. */
const MAX_NESTING = 20_000;

/** Shows the HTML in a text as it was written if reading it would block the page. */
export function limitHtmlPlugin() {
  return (root: Root): void => {
    const html: RootContent[] = [];
    const open: string[] = [];
    let nesting = 0;

    const readTags = (value: string) => {
      for (const [, closing, name = ""] of value.toLowerCase().matchAll(TAG)) {
        nesting += open.length;
        if (ENDS_BY_ITSELF.test(name)) continue;
        if (!closing) open.push(name);
        else if (open.includes(name)) open.splice(open.lastIndexOf(name), 1);
      }
    };
    const visit = (node: Root | RootContent) => {
      nesting += open.length;
      if (node.type === "raw") {
        html.push(node);
        readTags(node.value);
      } else if ("children" in node) {
        node.children.forEach(visit);
      }
    };
    visit(root);
    if (nesting > MAX_NESTING) for (const node of html) Object.assign(node, { type: "text" });
  };
}
