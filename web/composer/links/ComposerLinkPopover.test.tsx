/*
 * Runs the link dialog against a real editor in a browser, from making a link to saving,
 * cancelling, relabelling and unlinking it. The tests act through clicks and keys, then check both
 * the dialog and the link in the editor's DOM.
 */
import { $createLinkNode, $toggleLink, LinkNode } from "@lexical/link";
import { LexicalComposer } from "@lexical/react/LexicalComposer";
import { ContentEditable } from "@lexical/react/LexicalContentEditable";
import { LexicalErrorBoundary } from "@lexical/react/LexicalErrorBoundary";
import { PlainTextPlugin } from "@lexical/react/LexicalPlainTextPlugin";
import { $createParagraphNode, $createTextNode, $getRoot, type LexicalEditor, type LexicalNode } from "lexical";
import { createRef } from "react";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { OPEN_LINK_EDITOR_COMMAND } from "@/design-system/rich-text/link-handling";
import { ComposerLinkPopover } from "./ComposerLinkPopover";
import { NEW_LINK_URL } from "./use-composer-link";

const box = page.getByRole("textbox", { name: "Message" });
const dialog = page.getByRole("dialog", { name: "Link" });
const urlField = dialog.getByRole("textbox", { name: "Link", exact: true });
/**
 * Queries the DOM anew on each call, so that it can be polled; null when there is no link.
 */
const getLink = () => box.element().querySelector("a");

async function renderEditor($createContent: () => LexicalNode) {
  const editor = createRef<LexicalEditor>();
  await render(
    <LexicalComposer
      initialConfig={{
        namespace: "test",
        nodes: [LinkNode],
        // Runs inside an update, so nodes can be created here. It also hands the editor to tests
        // that need their own updates.
        editorState(created) {
          editor.current = created;
          $getRoot().append($createParagraphNode().append($createContent()));
        },
        // Rethrown, so that an error within an update isn't swallowed.
        onError(error) {
          throw error;
        },
      }}
    >
      <PlainTextPlugin
        contentEditable={<ContentEditable aria-label="Message" />}
        ErrorBoundary={LexicalErrorBoundary}
      />
      <ComposerLinkPopover />
    </LexicalComposer>,
  );
  return editor;
}

/**
 * Leaves the text linked to the placeholder URL, with the dialog open.
 */
async function startNewLink(): Promise<void> {
  const editor = await renderEditor(() => $createTextNode("our shop"));
  await box.click();
  // The selection must come first, since the link is made from it: offsets 0 to 8 cover all of
  // "our shop".
  editor.current?.update(() => {
    $getRoot().getAllTextNodes()[0]?.select(0, "our shop".length);
    $toggleLink(NEW_LINK_URL);
    editor.current?.dispatchCommand(OPEN_LINK_EDITOR_COMMAND, undefined);
  });
  // The keys that the tests press next go to whatever has the focus.
  await expect.element(urlField).toHaveFocus();
}

test("a new link refuses an invalid URL, and saves a valid one with its scheme", async () => {
  await startNewLink();
  await userEvent.keyboard("shop{Enter}");
  await expect.element(dialog).toHaveTextContent("Invalid URL");
  // The refused text is still in the field, so this completes it to "shop.example".
  await userEvent.keyboard(".example{Enter}");
  await expect.element(dialog).not.toBeInTheDocument();
  expect(getLink()).toHaveAttribute("href", "https://shop.example");
  await expect.element(box).toHaveFocus();
});

test("Escape removes a link that has no URL yet, and keeps its text", async () => {
  await startNewLink();
  await userEvent.keyboard("{Escape}");
  // Polled, because the editor may update its DOM after the key press returns.
  await expect.poll(getLink).toBeNull();
  await expect.element(box).toHaveTextContent("our shop");
});

test("a clicked link takes a new label in its own format, and can be unlinked", async () => {
  await renderEditor(() =>
    $createLinkNode("https://shop.example").append($createTextNode("our shop").setFormat("bold")),
  );
  // A plain click on the link opens the dialog in its view, not in the form.
  await box.getByText("our shop").click();
  await dialog.getByRole("button", { name: "Edit" }).click();
  await dialog.getByLabelText("Display text").fill("the store");
  await dialog.getByRole("button", { name: "Save" }).click();
  // The strong element shows that the new label kept the bold format.
  await expect.poll(() => getLink()?.querySelector("strong")?.textContent).toBe("the store");

  await box.getByText("the store").click();
  await dialog.getByRole("button", { name: "Unlink" }).click();
  // Unlinking drops the link element but not its text, which the next line checks.
  await expect.poll(getLink).toBeNull();
  await expect.element(box).toHaveTextContent("the store");
});
