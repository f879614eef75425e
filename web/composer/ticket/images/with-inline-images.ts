import { Editor, Element, Transforms } from "slate";
import { htmlToPlainText } from "@/conversation/text/html-to-plain-text";
import { focusEditor, getContentEnd } from "../editor-commands";
import { isSignatureBlock } from "../signature-block";

export const isImageFile = (file: File): boolean => file.type.startsWith("image/");

/** An insertion that ends with an image leaves the caret in it, where typing does nothing. */
function moveCaretPastImage(editor: Editor): void {
  const image = Editor.void(editor);
  const after = image && Editor.after(editor, image[1]);
  if (after) Transforms.select(editor, after);
}

/** A click selects an image, where the browser takes no input. From the signature's, the caret goes to the agent's own text. */
export function leaveImage(editor: Editor): void {
  const image = Editor.void(editor);
  if (!image) return;
  if (isSignatureBlock(editor.children[image[1][0] ?? -1])) Transforms.select(editor, getContentEnd(editor));
  else moveCaretPastImage(editor);
  focusEditor(editor);
}

/** Images are inline void elements; pasted and dropped image files become local images. */
export function withInlineImages(editor: Editor): Editor {
  const { isInline, isVoid, insertText, insertData, insertFragment } = editor;
  editor.isInline = (element) => element.type === "image" || isInline(element);
  editor.isVoid = (element) => element.type === "image" || isVoid(element);

  editor.insertLocalImage = (localImageUrl, fileName, size) => {
    if (!editor.selection) Transforms.select(editor, Editor.start(editor, []));
    if (Editor.void(editor)) {
      const block = Editor.above(editor, { match: (node) => Element.isElement(node) && Editor.isBlock(editor, node) });
      if (!block) return;
      Transforms.select(editor, Editor.end(editor, block[1]));
    }
    const image: Element = {
      type: "image",
      imageType: "local",
      fileName,
      localImageUrl,
      ...size,
      children: [{ text: "" }],
    };
    Transforms.insertNodes(editor, image);
    moveCaretPastImage(editor);
    focusEditor(editor);
  };

  editor.insertText = (text, options) => {
    if (!options?.at) leaveImage(editor);
    insertText(text, options);
  };

  editor.insertFragment = (fragment, options) => {
    insertFragment(fragment, options);
    moveCaretPastImage(editor);
  };

  editor.insertData = (data) => {
    // Spreadsheet programs copy a picture of the cells, too.
    if (data.files.length === 0 || htmlToPlainText(data.getData("text/html")).trim()) return insertData(data);
    for (const file of [...data.files].filter(isImageFile))
      editor.insertLocalImage(URL.createObjectURL(file), file.name);
  };
  return editor;
}
