import { expect, test } from "vitest";
import { renderInApp } from "@/testing/render-in-app";
import { tolerateTranslation } from "./tolerate-translation";

function Message({ text, status, isNew }: { text: string; status?: string; isNew?: boolean }) {
  return (
    <p>
      {isNew && <b>New</b>}
      {text}
      {status && <i>!</i>}
      {status}
    </p>
  );
}

/** As browsers do it. */
function translate(element: Element): void {
  for (const node of [...element.childNodes].filter(({ nodeType }) => nodeType === Node.TEXT_NODE)) {
    const translation = document.createElement("font");
    translation.textContent = `«${node.textContent}»`;
    node.replaceWith(translation);
  }
}

test("in a translated page, a text can go and an element can come before one", async () => {
  tolerateTranslation();
  const screen = await renderInApp(<Message text="Hello" status="Delivered" />);
  const message = screen.container.querySelector("p") as Element;
  translate(message);
  await screen.rerender(<Message text="Hello" />);
  await screen.rerender(<Message text="Hello" isNew />);
  expect(message.isConnected).toBe(true);
  expect(message.querySelector("b")).not.toBeNull();
});
