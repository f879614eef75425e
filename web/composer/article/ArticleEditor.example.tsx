/*
 * Examples of the article editor: with its default toolbar, as a short bordered field, with a
 * floating toolbar and read-only. Each turns autofocus off, so none asks for the focus when it
 * mounts.
 */
import { ArticleEditor } from "./ArticleEditor";

const CONTENT = `## Returns
You can send back anything within **30 days**. Fill in [the form](https://example.com/returns) first.

1. Pack the item
2. Bring it to the post office`;

export function Article() {
  return <ArticleEditor initialContent={CONTENT} autoFocus={false} />;
}

/**
 * Limits the toolbar to three options and the text to 800 characters.
 */
export function ShortAnswer() {
  return (
    <ArticleEditor
      withBorder
      flattenHeadings
      autoFocus={false}
      toolbarOptions={["bold", "italic", "link"]}
      placeholder="Enter what you'd send to a customer"
      maxCharacters={800}
    />
  );
}

export function FloatingToolbar() {
  return <ArticleEditor variant="floatingToolbar" initialContent={CONTENT} autoFocus={false} />;
}

export function Preview() {
  return <ArticleEditor readOnly initialContent={CONTENT} autoFocus={false} />;
}
