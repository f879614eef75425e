/*
 * Renders the picker's rows as a listbox and reports clicks and pointer moves to its parent, which
 * owns the highlighted index and passes it back as a prop. The list itself remembers just the
 * hovered row and its element. While that row is also the highlighted one, its preview may open
 * beside it; once the keyboard moves the highlight elsewhere, the preview goes and the list
 * scrolls to the new row instead. Size animation and edge fades come from hooks that share the
 * list element.
 */
import { useMergeRefs } from "@floating-ui/react";
import { type ReactNode, useEffect, useRef, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { Icon } from "@/design-system/icon/Icon";
import { useScrollFade } from "@/design-system/measurement/use-scroll-fade";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { Check } from "@/icons/lib/Check";
import styles from "./ActionPickerList.module.css";
import type { ActionPickerOption } from "./action-picker-option";
import { type PickerFoldSize, usePickerFold } from "./picker-fold";

interface ActionPickerListProps {
  /** A row's id is this, a hyphen and its index. */
  idPrefix: string;
  /**
   * Dividers come from comparing each row's section with the one before it, so the options of a
   * section must be adjacent. Sections a, a, b give one divider, above the third row.
   */
  options: readonly ActionPickerOption[];
  /**
   * Null means that no row is highlighted: nothing is scrolled to and no preview opens.
   */
  selectedIndex: number | null;
  /** A flyout's list has none, and shows neither dividers nor helpers. */
  mode?: "browse" | "search";
  /**
   * Compared by identity in the fold's effect, so pass the same object between renders, or the
   * animation starts again.
   */
  foldFrom?: PickerFoldSize;
  isSpacious?: boolean;
  /**
   * A click holds back disabled rows only, so a row that is inert but not disabled still gets
   * here.
   */
  onSelect: (option: ActionPickerOption) => void;
  onHover: (index: number) => void;
  onHoverEnd?: () => void;
}

/**
 * Reports true once it is mounted beside the preview, and false when it is unmounted. React runs
 * no effect for content that is still suspended, so the mark waits for its siblings. The callback
 * must be stable, as a new one on each render would flip the state each time.
 */
function ReadyMark({ onReady }: { onReady: (isReady: boolean) => void }) {
  useEffect(() => {
    onReady(true);
    return () => onReady(false);
  }, [onReady]);
  return null;
}

/** The widest tooltip, with its offset and the window's margin. */
const PREVIEW_ROOM = 340;

/** Renders a preview out of sight first, so that its tooltip never opens empty. */
function Preview({ row, children }: { row: Element; children: ReactNode }) {
  // The tooltip waits for this. The side is measured on each render: in a window 1200 wide, a row
  // ending at 800 leaves 400 and gets its tooltip on the right, while one ending at 900 leaves 300
  // and gets it above the list.
  const [isReady, setIsReady] = useState(false);
  // Flipped to the left, it would cover the list that opened this one.
  const position =
    window.innerWidth - row.getBoundingClientRect().right >= PREVIEW_ROOM
      ? ({ placement: "right", referenceElement: row } as const)
      : ({ placement: "top-end", referenceElement: row.parentElement ?? row } as const);
  // The children are rendered twice. The hidden copy stays mounted after the tooltip opens,
  // because removing it would unmount the mark and close the tooltip again.
  return (
    <>
      <div hidden>
        <ContentBoundary>
          {children}
          <ReadyMark onReady={setIsReady} />
        </ContentBoundary>
      </div>
      {isReady && (
        <Tooltip kind="invert" portal isVisible offsetMainAxis={12} {...position}>
          <ContentBoundary>{children}</ContentBoundary>
        </Tooltip>
      )}
    </>
  );
}

export function ActionPickerList(props: ActionPickerListProps) {
  const { idPrefix, options, selectedIndex, mode, foldFrom, isSpacious, onSelect, onHover, onHoverEnd } = props;
  const listRef = useRef<HTMLDivElement>(null);
  const fade = useScrollFade();
  // The fold needs a ref it can read and the fade brings its own, so both are attached to the one
  // element.
  const attach = useMergeRefs([listRef, fade.ref]);
  const isFolding = usePickerFold(listRef, foldFrom);
  const [hovered, setHovered] = useState<{ index: number; row: Element } | null>(null);
  // If the pointer rests on row 2 and an arrow key moves the highlight to row 3, this turns false
  // although the row is still hovered.
  const isUnderPointer = hovered !== null && hovered.index === selectedIndex;
  const previewed = isUnderPointer ? options[hovered.index] : undefined;
  // One option with a helper is enough to widen the whole list.
  const showsHelpers = mode === "search" && options.some((option) => option.helper);

  useEffect(() => {
    // A row under the pointer is in view already, and scrolling would move it away from the
    // pointer.
    if (selectedIndex === null || isUnderPointer) return;
    document.getElementById(`${idPrefix}-${selectedIndex}`)?.scrollIntoView({ block: "nearest" });
  }, [idPrefix, selectedIndex, isUnderPointer]);

  // Runs on every mouse move. State changes only with the row, but the parent is told each time,
  // so that moving within the same row takes the highlight back after the keyboard has moved it.
  function hover(index: number, row: Element): void {
    if (options[index]?.isDisabled) return;
    if (hovered?.index !== index) setHovered({ index, row });
    onHover(index);
  }

  return (
    <>
      <div
        ref={attach}
        role="listbox"
        tabIndex={-1}
        aria-label="Message actions"
        className={classNames(styles.list, showsHelpers && styles["list--wide"])}
        data-top-fade={fade.isTopFade}
        data-bottom-fade={fade.isBottomFade}
        data-folding={isFolding}
        onScroll={fade.onScroll}
      >
        {options.map((option, index) => (
          // biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/useFocusableInteractive: the editor keeps the focus and forwards the keys.
          <div
            key={option.key}
            id={`${idPrefix}-${index}`}
            role="option"
            aria-selected={index === selectedIndex}
            aria-disabled={option.isInert}
            className={classNames(
              styles.row,
              mode && index > 0 && option.section !== options[index - 1]?.section && styles["row--divided"],
              option.isInert && styles["row--inert"],
              option.isDisabled && styles["row--disabled"],
              isSpacious && styles["row--spacious"],
            )}
            onClick={() => !option.isDisabled && onSelect(option)}
            onMouseMove={({ currentTarget }) => hover(index, currentTarget)}
            onMouseLeave={() => {
              // The highlight stays where it was; only the preview and whatever the parent had
              // pending for the hover end here.
              setHovered(null);
              onHoverEnd?.();
            }}
          >
            <div className={classNames(styles.content, showsHelpers && option.helper && styles["content--fit"])}>
              {option.content}
            </div>
            {showsHelpers && option.helper && <span className={styles.helper}>{`∙  ${option.helper}`}</span>}
            {option.isSelected && <Icon source={Check} size="small" aria-label="Selected" className={styles.check} />}
          </div>
        ))}
      </div>
      {hovered && previewed?.preview && (
        <Preview key={previewed.key} row={hovered.row}>
          {previewed.preview}
        </Preview>
      )}
    </>
  );
}
