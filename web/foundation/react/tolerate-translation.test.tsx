/*
 * Imitates a browser's translation by putting `font` elements in the place of text nodes, then
 * lets React rerender and checks the resulting text. The order of the tests matters: the DOM's
 * functions are replaced at the first translation and stay so, which is why the strict behaviour
 * is checked first.
 */
import { expect, test } from "vitest";
import { renderInApp } from "@/testing/render-in-app";
import { tolerateTranslation } from "./tolerate-translation";

function Message({ text, status, isNew }: { text: string; status?: string; isNew?: boolean }) {
  return (
    <p>
      {isNew && <b>New: </b>}
      {text}
      {status && <i>!</i>}
      {status}
    </p>
  );
}

tolerateTranslation();

test("in a page that nobody translates, a node that isn't where it should be is an error", () => {
  const [parent, stranger] = [document.createElement("p"), document.createElement("i")];
  expect(() => parent.removeChild(stranger)).toThrow();
  expect(() => parent.insertBefore(document.createElement("b"), stranger)).toThrow();
});

test.each<[string, (text: ChildNode, translation: Element) => void]>([
  ["in one step", (text, translation) => text.replaceWith(translation)],
  [
    "in two steps",
    (text, translation) => {
      // This yields two mutation records; the one for the removal names the translation as its
      // previous sibling.
      text.before(translation);
      text.remove();
    },
  ],
])("in a page that is translated %s, texts change, go and stay in order", async (_, replace) => {
  const screen = await renderInApp(<Message text="Hello" status="Delivered" />);
  const message = screen.container.querySelector("p") as Element;
  async function translate(): Promise<void> {
    // Copied, since `childNodes` is live. Texts translated earlier now sit inside a `font` and are
    // skipped.
    for (const text of [...message.childNodes].filter((node) => node instanceof Text)) {
      const translation = document.createElement("font");
      translation.textContent = `«${text.data}»`;
      replace(text, translation);
    }
    // Mutation observers report in a microtask, which has to run before React touches the nodes
    // again.
    await Promise.resolve();
  }
  await translate();
  expect(message).toHaveTextContent("«Hello»!«Delivered»");
  await screen.rerender(<Message text="Hello" status="Seen" />);
  expect(message).toHaveTextContent("«Hello»!Seen");
  await translate();
  // The new element is inserted before a text that is out of the page, so its translation has to
  // mark the place. "Seen" hasn't changed and stays translated.
  await screen.rerender(<Message text="Bye" status="Seen" isNew />);
  expect(message).toHaveTextContent("New: Bye!«Seen»");
  await translate();
  await screen.rerender(<Message text="Bye" />);
  expect(message).toHaveTextContent("«Bye»");
});
