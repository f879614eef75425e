/*
 * Places a floating dialog at a link in the editor. The hook for the composer's link holds the
 * state: a link opens the dialog, null closes it. Saving and unlinking go straight to that hook,
 * while dismissing and cancelling also decide where the focus goes.
 */
import { autoUpdate, flip, offset, shift, useDismiss, useFloating, useInteractions } from "@floating-ui/react";
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { FloatingPortal } from "@/design-system/floating/FloatingPortal";
import styles from "./LinkPopover.module.css";
import { LinkPopoverContent } from "./LinkPopoverContent";
import { NEW_LINK_URL, useComposerLink } from "./use-composer-link";

/**
 * Keeps 8px between the dialog and the link, and between the dialog and the edges of the view.
 */
const MIDDLEWARE = [offset(8), flip({ padding: 8 }), shift({ padding: 8 })];

/** The dialog above a link that was clicked or has just been made. Mount it in an editor that knows link nodes. */
export function ComposerLinkPopover() {
  const [editor] = useLexicalComposerContext();
  const { link, startInEdit, close, save, unlink } = useComposerLink(editor);
  const { refs, floatingStyles, context } = useFloating({
    open: link !== null,
    onOpenChange(_isOpen, _event, reason) {
      close();
      // After a press outside, the focus stays where the user put it.
      if (reason === "escape-key") editor.focus();
    },
    elements: { reference: link && editor.getElementByKey(link.key) },
    placement: "top-start",
    strategy: "fixed",
    middleware: MIDDLEWARE,
    whileElementsMounted: autoUpdate,
  });
  const { getFloatingProps } = useInteractions([
    useDismiss(context, {
      // Presses within the editor don't dismiss the dialog; those elsewhere outside it do.
      outsidePress: ({ target }) => !(target instanceof Node && editor.getRootElement()?.contains(target)),
    }),
  ]);

  // Must stay below the hooks, which have to run on every render.
  if (!link) return null;
  return (
    <FloatingPortal>
      <div
        // A click that reached the composer would move the focus back to the editor.
        {...getFloatingProps({ onClick: (event) => event.stopPropagation() })}
        ref={refs.setFloating}
        role="dialog"
        aria-label="Link"
        className={styles.dialog}
        style={floatingStyles}
      >
        <LinkPopoverContent
          key={`${link.key}-${startInEdit}`}
          url={link.url}
          label={link.label}
          isNewLink={link.url === NEW_LINK_URL}
          startInEdit={startInEdit}
          onSave={save}
          onUnlink={unlink}
          onCancel={() => {
            // Ends like Escape: the dialog closes and typing goes on in the editor.
            close();
            editor.focus();
          }}
        />
      </div>
    </FloatingPortal>
  );
}
