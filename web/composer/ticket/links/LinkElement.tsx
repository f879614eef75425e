/*
 * Renders a link inside the Slate editor and the popover that edits it. A click or the forced-open
 * flag mounts the popover next to the anchor element, and its form's results go through `finish`,
 * which changes the document, closes the popover and returns the focus. Leaving by click, focus or
 * key ends in `dismiss`, which also undoes a link that never got a URL. Whether the popover is
 * open depends on local click state, the selection and the parent's flag together.
 */
import { autoUpdate, flip, offset, shift, useFloating } from "@floating-ui/react";
import { type CSSProperties, type ReactNode, useEffect, useEffectEvent, useRef, useState } from "react";
import { Node, Range } from "slate";
import { ReactEditor, type RenderElementProps, useSelected, useSlateSelector, useSlateStatic } from "slate-react";
import { FloatingPortal } from "@/design-system/floating/FloatingPortal";
import { useFocusOutside } from "@/design-system/focus/use-focus-outside";
import { sanitizeLinkUrl } from "@/design-system/rich-text/link-url";
import { useClickOutside } from "@/foundation/react/use-click-outside";
import { LinkPopoverContent } from "../../links/LinkPopoverContent";
import { focusEditor } from "../editor-commands";
import styles from "./LinkElement.module.css";
import { cancelNewLink, saveLink, unwrapLink } from "./with-links";

interface LinkElementProps extends RenderElementProps {
  style?: CSSProperties;
  /** Opens the popover in edit mode. */
  isForcedOpen?: boolean;
  onForcedClose?: () => void;
}

/** A link in the editor. A click doesn't follow it, but opens its popover. */
export function LinkElement({
  attributes,
  children,
  element,
  style,
  isForcedOpen = false,
  onForcedClose,
}: LinkElementProps) {
  const editor = useSlateStatic();
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const [isClicked, setIsClicked] = useState(false);
  const isSelected = useSelected();
  const isCollapsed = useSlateSelector(({ selection }) => selection !== null && Range.isCollapsed(selection));
  // An empty URL marks a link as unfinished. Toggling a link over the selected word "notes" stores
  // "", so leaving the popover unwraps it; over text that reads as a web URL the target is stored
  // at once, and leaving keeps the link.
  const isNewLink = !element.url;
  const getPath = () => ReactEditor.findPath(editor, element);

  useEffect(() => {
    // Without this reset, moving the caret back into the link later would reopen the popover
    // without a click.
    if (!isSelected) setIsClicked(false);
  }, [isSelected]);

  function close(): void {
    setIsClicked(false);
    if (isForcedOpen) onForcedClose?.();
  }

  function dismiss(): void {
    close();
    // Works on the whole document, not only on this link: a selection over several paragraphs made
    // one link in each, and all that still have no URL go together.
    if (isNewLink) cancelNewLink(editor);
  }

  // The change comes first, while the element can still be found in the document. The focus comes
  // last, because a field of the closing popover may have held it.
  function finish(change: () => void): void {
    change();
    close();
    focusEditor(editor);
  }

  return (
    <span {...attributes} style={style}>
      <a
        ref={setAnchor}
        href={sanitizeLinkUrl(element.url)}
        className={styles.link}
        onClick={(event) => {
          event.preventDefault();
          setIsClicked(true);
        }}
      >
        {children}
      </a>
      {anchor && (isForcedOpen || (isClicked && isCollapsed)) && (
        <LinkPopover anchor={anchor} onLeave={dismiss} onEscape={() => finish(dismiss)}>
          <LinkPopoverContent
            key={String(isForcedOpen)}
            url={isNewLink ? "" : sanitizeLinkUrl(element.url)}
            label={Node.string(element)}
            isNewLink={isNewLink}
            startInEdit={isForcedOpen}
            onSave={(link) => finish(() => saveLink(editor, getPath(), link))}
            onCancel={() => finish(dismiss)}
            onUnlink={() => finish(() => unwrapLink(editor, getPath()))}
          />
        </LinkPopover>
      )}
    </span>
  );
}

interface LinkPopoverProps {
  anchor: HTMLElement;
  /** The agent goes on to something else. A valid URL has been saved by then, unless the focus moved by itself. */
  onLeave: () => void;
  onEscape: () => void;
  children: ReactNode;
}

function LinkPopover({ anchor, onLeave, onEscape, children }: LinkPopoverProps) {
  const { refs, floatingStyles } = useFloating({
    elements: { reference: anchor },
    placement: "top-start",
    strategy: "fixed",
    middleware: [offset(8), flip(), shift({ padding: 8 })],
    whileElementsMounted: autoUpdate,
  });
  // The editor counts as inside, so a click elsewhere in the text doesn't submit the form. A
  // popover opened by click then closes because its link is no longer selected.
  const editableRef = useRef(anchor.closest("[data-slate-editor]"));
  const inside = [refs.floating, editableRef];
  useClickOutside(inside, leave);
  useFocusOutside({ elementRef: inside, onFocusOutside: () => refs.floating.current && onLeave() });

  function leave(): void {
    // `requestSubmit` fires the submit event synchronously, so a saved link already has its URL
    // when `onLeave` runs, and `cancelNewLink` no longer matches it.
    refs.floating.current?.querySelector("form")?.requestSubmit();
    onLeave();
  }

  const checkKey = useEffectEvent((event: KeyboardEvent) => {
    const { key, altKey, ctrlKey, metaKey } = event;
    const isSending = key === "Enter" && (ctrlKey || metaKey) && document.activeElement === editableRef.current;
    const isOpeningNext = altKey && (key === "ArrowUp" || key === "ArrowDown");
    if (isSending || isOpeningNext) leave();
    if (key !== "Escape") return;
    // A dialog around the editor stays open.
    event.stopPropagation();
    onEscape();
  });
  useEffect(() => {
    const handleKeyDown = (event: KeyboardEvent) => checkKey(event);
    // Capturing on the window runs this before the editor's own key handlers, so a link is saved
    // before Ctrl+Enter or Alt+Arrow takes effect.
    window.addEventListener("keydown", handleKeyDown, true);
    return () => window.removeEventListener("keydown", handleKeyDown, true);
  }, []);

  return (
    <FloatingPortal preserveTabOrder={false}>
      <div ref={refs.setFloating} role="dialog" aria-label="Link" className={styles.popover} style={floatingStyles}>
        {children}
      </div>
    </FloatingPortal>
  );
}
