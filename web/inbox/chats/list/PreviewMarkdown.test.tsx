/*
 * Checks in a browser that mixed Markdown and HTML become one line of text.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { PreviewMarkdown } from "./PreviewMarkdown";

test("shows a formatted message as one line, without its tags", async () => {
  const { container } = await render(
    <PreviewMarkdown>
      {"**Hi** <b>Ann</b>,\n\n<div>your *new* <i>pot</i></div>\n\n- is [here](https://shop.example)"}
    </PreviewMarkdown>,
  );
  // Whitespace is collapsed as on screen. The asterisks around "new" stay, because Markdown isn't
  // parsed inside an HTML block.
  expect(container.textContent?.replace(/\s+/g, " ").trim()).toBe("Hi Ann, your *new* pot is here");
});
