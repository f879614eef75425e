import { useEffectEvent, useLayoutEffect, useRef } from "react";
import { createPortal } from "react-dom";
import styles from "./refinement.module.css";

const GAP = 8;

interface InlineRefinementHintProps {
  /** Its parent must be positioned. It gets `data-hint-wrapped` while the hint needs a line of its own. */
  editable: HTMLElement;
  /** The element that the written text ends in. */
  getLastBlock: () => Node | null | undefined;
  onConfirm: () => void;
}

function place(hint: HTMLElement, editable: HTMLElement, lastBlock: Node | null | undefined): void {
  const range = new Range();
  if (lastBlock) range.selectNodeContents(lastBlock);
  const end = [...range.getClientRects()].at(-1);
  const origin = hint.offsetParent?.getBoundingClientRect();
  hint.style.visibility = "hidden";
  if (!end || !origin) return;
  const { left, top } = editable.getBoundingClientRect();
  const isWrapped = end.right + GAP + hint.offsetWidth > left + editable.clientWidth;
  editable.toggleAttribute("data-hint-wrapped", isWrapped);
  const lineHeight = Number.parseFloat(getComputedStyle(editable).lineHeight) || end.height;
  const hintTop = end.top + (end.height - hint.offsetHeight) / 2 + (isWrapped ? lineHeight : 0);
  hint.style.left = `${(isWrapped ? left : end.right + GAP) - origin.left}px`;
  hint.style.top = `${hintTop - origin.top}px`;
  if (hintTop >= top - 1 && hintTop + hint.offsetHeight <= top + editable.clientHeight + 1) hint.style.visibility = "";
}

/** Follows the end of the text. It floats over the editor, so it can't get into a draft, an undo step or a message. */
export function InlineRefinementHint({ editable, getLastBlock, onConfirm }: InlineRefinementHintProps) {
  const ref = useRef<HTMLButtonElement>(null);
  const findLastBlock = useEffectEvent(getLastBlock);

  useLayoutEffect(() => {
    const update = () => ref.current && place(ref.current, editable, findLastBlock());
    const changes = new MutationObserver(update);
    const sizes = new ResizeObserver(update);
    update();
    changes.observe(editable, { childList: true, characterData: true, subtree: true });
    sizes.observe(editable);
    editable.addEventListener("scroll", update, { passive: true });
    return () => {
      changes.disconnect();
      sizes.disconnect();
      editable.removeEventListener("scroll", update);
      editable.removeAttribute("data-hint-wrapped");
    };
  }, [editable]);

  return createPortal(
    <button ref={ref} type="button" tabIndex={-1} className={styles.hint} onClick={onConfirm}>
      Enter to refine
    </button>,
    editable.parentElement ?? document.body,
  );
}
