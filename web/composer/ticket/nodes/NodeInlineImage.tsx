/*
 * Connects the shared image view to a Lexical node. The handlers come from context and the
 * selection from the node's key, while edits go out as `SET_IMAGE_COMMAND` for a listener to
 * apply, so the component doesn't change the node itself.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { useLexicalEditable } from "@lexical/react/useLexicalEditable";
import { useLexicalNodeSelection } from "@lexical/react/useLexicalNodeSelection";
import { CLEAR_HISTORY_COMMAND, createCommand } from "lexical";
import { createContext, useContext } from "react";
import type { RichTextElement } from "@/services/fernholt/tickets/rich-text.types";
import { type ImageHandlers, InlineImageView } from "../images/InlineImage";

/**
 * The empty default lets an image render without a provider, just without handlers.
 */
export const ImageHandlersContext = createContext<ImageHandlers>({});

/** Replaces an image's element; without one, removes the image. */
export const SET_IMAGE_COMMAND = createCommand<{ nodeKey: string; element?: RichTextElement }>("SET_TICKET_IMAGE");

/**
 * An alt text change sends a full copy of the element, since the command replaces it whole.
 * Removal clears the history in `onUpdate`, after the update is committed.
 */
export function NodeInlineImage({ nodeKey, element }: { nodeKey: string; element: RichTextElement }) {
  const [editor] = useLexicalComposerContext();
  const [isSelected] = useLexicalNodeSelection(nodeKey);
  return (
    <InlineImageView
      {...useContext(ImageHandlersContext)}
      element={element}
      isSelected={isSelected}
      isReadOnly={!useLexicalEditable()}
      onAltTextChange={(alt) => editor.dispatchCommand(SET_IMAGE_COMMAND, { nodeKey, element: { ...element, alt } })}
      onRemove={() =>
        editor.update(() => void editor.dispatchCommand(SET_IMAGE_COMMAND, { nodeKey }), {
          // Its file is deleted, so an undo must not bring it back.
          onUpdate: () => editor.dispatchCommand(CLEAR_HISTORY_COMMAND, undefined),
        })
      }
    />
  );
}
