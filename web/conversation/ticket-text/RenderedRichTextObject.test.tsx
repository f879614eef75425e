/*
 * Renders one document that mixes element types, then checks its text, its links and what is left
 * of the HTML snippet.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import type { RichTextElement } from "@/services/fernholt/tickets/rich-text.types";
import { RenderedRichTextObject } from "./RenderedRichTextObject";

const element = (fields: Omit<RichTextElement, "children">, text = "") => ({ ...fields, children: [{ text }] });

test("renders what only the thread shows, and nothing that could run or ask for input", async () => {
  const content = '<style>*{}</style><input name="pw"><a id="x" href="/app/logout">out</a><img src="" onerror="x()">';
  const { container } = await render(
    <RenderedRichTextObject
      richTextObj={[
        element({ type: "mention", agentName: "Tom" }),
        element({ type: "textVariable", content: "{{name}}" }),
        element({ type: "link", url: "https://shop.example/" }, "safe"),
        element({ type: "link", url: "javascript:alert(1)" }, "unsafe"),
        element({ type: "htmlSnippet", content }),
      ]}
    />,
  );
  // The variable loses one pair of braces, the rejected link keeps its text, and of the snippet
  // only "out" remains.
  expect(container.textContent).toBe("@Tom {name}safeunsafeout");
  // The snippet's relative link loses its address as well, so one link is left.
  expect([...container.querySelectorAll("[href]")].map((link) => link.textContent)).toEqual(["safe"]);
  // The attributes are looked for on their own, since the elements that carried them may stay.
  expect(container.querySelector("style, input, [id], [onerror]")).toBeNull();
});
