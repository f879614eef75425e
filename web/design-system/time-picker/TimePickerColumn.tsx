import { useLayoutEffect, useRef } from "react";
import styles from "./TimePicker.module.css";
import { formatPart, type Segment } from "./time-value";

interface TimePickerColumnProps {
  id: string;
  label: string;
  segment: Segment;
  parts: number[];
  selected: number | undefined;
  onChoose: (part: number) => void;
}

/** The options of one segment. The focus stays on the segment, whose keys move the selection. */
export function TimePickerColumn({ id, label, segment, parts, selected, onChoose }: TimePickerColumnProps) {
  const list = useRef<HTMLDivElement>(null);
  const hasScrolled = useRef(false);
  useLayoutEffect(() => {
    const column = list.current;
    const option = selected === undefined ? null : column?.querySelector<HTMLElement>("[aria-selected=true]");
    if (!column || !option) return;
    // `scrollIntoView` would also scroll the page, to where the list is before it has been positioned.
    const [atTop, atBottom] = [option.offsetTop, option.offsetTop + option.offsetHeight - column.clientHeight];
    column.scrollTop = hasScrolled.current
      ? Math.min(atTop, Math.max(atBottom, column.scrollTop))
      : (atTop + atBottom) / 2;
    hasScrolled.current = true;
  }, [selected]);

  return (
    <div ref={list} id={id} role="listbox" aria-label={label} tabIndex={-1} className={styles.column}>
      {parts.map((part) => (
        // biome-ignore lint/a11y/useKeyWithClickEvents: the segment handles the keys.
        <div
          key={part}
          id={`${id}-${part}`}
          role="option"
          tabIndex={-1}
          aria-selected={part === selected}
          className={styles.option}
          onClick={() => onChoose(part)}
        >
          {formatPart(segment, part)}
        </div>
      ))}
    </div>
  );
}
