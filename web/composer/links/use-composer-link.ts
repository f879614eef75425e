/*
 * Follows the editor's selection to learn which link it is in, and pairs that with the link the
 * user opened by a click or a command. A `link` is returned only while both name the same node.
 * The update listener maintains `current` and the command handlers set `opened`, while
 * `pendingKeys` remembers the nodes covered by the last open command, so that one save or removal
 * reaches every piece of a link over several lines. A link still at `NEW_LINK_URL` is removed when
 * it is closed or left.
 */
import { $isLinkNode, type LinkNode } from "@lexical/link";
import { $findMatchingParent, mergeRegister } from "@lexical/utils";
import { isEqual } from "es-toolkit";
import {
  $createTextNode,
  $getNearestNodeFromDOMNode,
  $getNodeByKey,
  $getSelection,
  $isRangeSelection,
  $isTextNode,
  CLICK_COMMAND,
  COMMAND_PRIORITY_LOW,
  type LexicalEditor,
  type LexicalNode,
} from "lexical";
import { useEffect, useRef, useState } from "react";
import { $getSelectedLink, OPEN_LINK_EDITOR_COMMAND, removeLink } from "@/design-system/rich-text/link-handling";
import { sanitizeLinkUrl } from "@/design-system/rich-text/link-url";
import type { LinkValue } from "./LinkPopoverForm";

/** A link has this URL until its dialog is saved. */
export const NEW_LINK_URL = sanitizeLinkUrl();

interface CurrentLink extends LinkValue {
  key: string;
  isCollapsed: boolean;
}

/**
 * The search starts at the node itself, so a link node finds itself and a text node finds the link
 * around it.
 */
const $findLink = (node: LexicalNode | null) => node && $findMatchingParent(node, $isLinkNode);

/** A link over several lines is made of several nodes. */
const $getSelectedLinks = (): LinkNode[] =>
  ($getSelection()?.getNodes() ?? []).flatMap((node) => $findLink(node) ?? []);

function $readCurrentLink(): CurrentLink | null {
  const selection = $getSelection();
  if (!$isRangeSelection(selection)) return null;
  // A caret counts only if `$getSelectedLink` finds a link, while a range may fall back on the
  // first link it touches.
  const isCollapsed = selection.isCollapsed();
  // A selection can start at the very end of the text in front of the link.
  const node = $getSelectedLink() ?? (isCollapsed ? undefined : $getSelectedLinks()[0]);
  return node ? { key: node.getKey(), url: node.getURL(), label: node.getTextContent(), isCollapsed } : null;
}

/**
 * Swaps all children for one text node in the format of the first. A link made of a bold and a
 * plain piece therefore becomes a single bold text.
 */
function $relabel(link: LinkNode, label: string): void {
  // An unchanged label must stop here, or saving just a new URL would flatten mixed formatting.
  if (label === link.getTextContent()) return;
  const first = link.getFirstDescendant();
  const text = $createTextNode(label).setFormat($isTextNode(first) ? first.getFormat() : 0);
  link.splice(0, link.getChildrenSize(), [text]);
}

/** Tracks the link whose dialog is open, and removes a new link that is left without a URL. */
export function useComposerLink(editor: LexicalEditor) {
  const [current, setCurrent] = useState<CurrentLink | null>(null);
  const [opened, setOpened] = useState<{ key: string; by: "click" | "command" } | null>(null);
  // A ref, because the listeners need the latest keys without being registered again, and no
  // rendering depends on them.
  const pendingKeys = useRef<string[]>([]);

  // Gives the whole pending group if the key belongs to it, and otherwise the key alone. With a
  // and b pending, b yields both and c yields only c. The group is emptied either way, so it can
  // be used once.
  function takeKeys(key: string): string[] {
    const keys = pendingKeys.current.includes(key) ? pendingKeys.current : [key];
    pendingKeys.current = [];
    return keys;
  }

  function remove(key: string): void {
    for (const taken of takeKeys(key)) removeLink(editor, taken);
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: `remove` depends on the editor alone.
  useEffect(() => {
    // Kept in the effect rather than read from `current`, since updates can arrive before React
    // renders again.
    let previous: CurrentLink | null = null;
    return mergeRegister(
      editor.registerUpdateListener(({ editorState }) => {
        // The selection is null while the dialog's fields have the focus.
        const next = editorState.read(() => ($isRangeSelection($getSelection()) ? $readCurrentLink() : undefined));
        // Undefined means there is no range selection, and keeping the state then keeps the dialog
        // open. Null is different: the selection is in the text but in no link.
        if (next === undefined || isEqual(next, previous)) return;
        // Set only when the key changes. Typing inside the same link gives a new `next` but leaves
        // nothing behind.
        const left = previous?.key === next?.key ? null : previous;
        previous = next;
        setCurrent(next);
        // Moving to another link or out of links closes the dialog.
        setOpened((last) => (last?.key === next?.key ? last : null));
        // Going from one pending piece to another isn't leaving the link. With a and b pending, a
        // to b stops here, but a to plain text goes on to the check below.
        if (!left || [left.key, next?.key].every((key) => key && pendingKeys.current.includes(key))) return;
        // The URL is read again because `left` may predate a save. A node that is already gone
        // gives undefined and needs no removal.
        const isUnsaved = editorState.read(() => $getNodeByKey<LinkNode>(left.key)?.getURL() === NEW_LINK_URL);
        if (isUnsaved) remove(left.key);
      }),
      editor.registerCommand(
        OPEN_LINK_EDITOR_COMMAND,
        () => {
          // A link with several text nodes turns up once for each of them, hence the set.
          pendingKeys.current = [...new Set($getSelectedLinks().map((link) => link.getKey()))];
          const link = $readCurrentLink();
          setOpened(link && { key: link.key, by: "command" });
          // True claims the command. Without a link in the selection it stays available to other
          // handlers.
          return link !== null;
        },
        COMMAND_PRIORITY_LOW,
      ),
      editor.registerCommand(
        CLICK_COMMAND,
        ({ target }) => {
          const link = target instanceof Node ? $findLink($getNearestNodeFromDOMNode(target)) : null;
          // A click outside any link gives null here, which closes the dialog.
          setOpened(link && { key: link.getKey(), by: "click" });
          // A click that leaves the caret where it was causes no update.
          if (link) setCurrent($readCurrentLink());
          // The click is only observed, so other handlers still receive it.
          return false;
        },
        COMMAND_PRIORITY_LOW,
      ),
    );
  }, [editor]);

  const startInEdit = opened?.by === "command";
  // A link opened by command may be selected as a range, but a clicked one needs a caret. A drag
  // that selects part of a link and ends in a click on it therefore opens nothing.
  const link = current && current.key === opened?.key && (startInEdit || current.isCollapsed) ? current : null;

  return {
    link,
    startInEdit,
    close(): void {
      // Closing discards only a link that never got a URL; an existing one stays as it was.
      if (link?.url === NEW_LINK_URL) remove(link.key);
      setOpened(null);
    },
    save({ url, label }: LinkValue): void {
      if (!link) return;
      const keys = takeKeys(link.key);
      setOpened(null);
      editor.update(() => {
        // Each piece gets the URL, but the label goes only to the node the dialog was opened on.
        for (const key of keys) $getNodeByKey<LinkNode>(key)?.setURL(url);
        const node = $getNodeByKey<LinkNode>(link.key);
        if (!node) return;
        // The caret moves out before `$relabel` replaces the children it may be in. For a link at
        // index 2 of its parent it lands at offset 3, right behind the link.
        const after = node.getIndexWithinParent() + 1;
        node.getParentOrThrow().select(after, after);
        $relabel(node, label);
      });
      editor.focus();
    },
    unlink(): void {
      if (link) remove(link.key);
      editor.focus();
    },
  };
}
