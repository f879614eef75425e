/*
 * Draws a JSON value as nested rows by recursion: a node that holds an object or a list renders a
 * button and, while open, its entries, each of which is a node one level deeper. Large data is
 * held back in three ways: deep levels start closed, entries come in pages and long texts are cut.
 * Each part keeps its own state for this, so the caller passes nothing but the value.
 */
import { useState } from "react";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { LinkButton } from "@/design-system/link/LinkButton";
import { countOf } from "@/foundation/format/numbers";
import { CaretDownFilled } from "@/icons/lib/CaretDownFilled";
import styles from "./json-tree.module.css";

const PAGE = 50;
const LONGEST_TEXT = 300;
/** Deeper values start closed. */
const OPEN_DEPTH = 2;

function LongText({ text }: { text: string }) {
  const [isWhole, setIsWhole] = useState(false);
  return (
    <>
      "{isWhole ? text : `${text.slice(0, LONGEST_TEXT)}…`}"{" "}
      <LinkButton onClick={() => setIsWhole(!isWhole)}>
        {isWhole ? "show less" : `show all ${text.length} characters`}
      </LinkButton>
    </>
  );
}

function PrimitiveValue({ value }: { value: unknown }) {
  // typeof null is "object", so null needs a kind of its own for the styles.
  const kind = value === null ? "null" : typeof value;
  // A text of exactly 300 characters is still shown whole; from 301 on it is cut.
  const isLong = typeof value === "string" && value.length > LONGEST_TEXT;
  return (
    <span className={styles.value} data-kind={kind}>
      {isLong ? <LongText text={value} /> : JSON.stringify(value)}
    </span>
  );
}

const Name = ({ children }: { children: string }) => <span className={styles.name}>{children}: </span>;

/**
 * A list of three reads "[…] 3 items" while closed and "3 items" while open, when its entries are
 * visible below.
 */
function summarize(value: object, count: number, isOpen: boolean): string {
  const [brackets, noun] = Array.isArray(value) ? ["[…]", "item"] : ["{…}", "field"];
  const size = countOf(count, noun);
  return isOpen ? size : `${brackets} ${size}`;
}

interface JsonNodeProps {
  name?: string;
  value: unknown;
  depth: number;
}

function Entries({ value, depth }: { value: object; depth: number }) {
  // Closing a node unmounts its entries, so after reopening it the list starts at the first page
  // again and the nodes inside are back to their initial state.
  const [shown, setShown] = useState(PAGE);
  // For a list the names are its indexes, "0", "1" and so on, so lists and objects take the same
  // path.
  const entries = Object.entries(value);
  // With 120 entries, 70 remain at first and the link offers 50 more. After that it offers the
  // last 20, and then the difference is negative and the link disappears.
  const remaining = entries.length - shown;
  return (
    // biome-ignore lint/a11y/useSemanticElements: these are no form fields.
    <div role="group" className={styles.entries}>
      {entries.slice(0, shown).map(([name, entry]) => (
        <JsonNode key={name} name={name} value={entry} depth={depth + 1} />
      ))}
      {remaining > 0 && (
        <div className={styles.row}>
          <LinkButton onClick={() => setShown(shown + PAGE)}>
            Show {Math.min(remaining, PAGE)} more ({remaining} remaining)
          </LinkButton>
        </div>
      )}
    </div>
  );
}

function JsonNode({ name, value, depth }: JsonNodeProps) {
  // The root and its direct entries start open, and anything deeper starts closed. Closed nodes
  // render no entries, so a deep value costs little until it is opened.
  const [isOpen, setIsOpen] = useState(depth < OPEN_DEPTH);
  // The null check belongs here, because null passes as an object by typeof and Object.keys below
  // would throw on it.
  if (typeof value !== "object" || value === null)
    return (
      <div className={styles.row}>
        <span className={styles.spacer} />
        <span>
          {name !== undefined && <Name>{name}</Name>}
          <PrimitiveValue value={value} />
        </span>
      </div>
    );
  return (
    <div>
      <button
        type="button"
        aria-expanded={isOpen}
        className={classNames(styles.row, styles["row--expandable"])}
        onClick={() => setIsOpen(!isOpen)}
      >
        <Icon
          source={CaretDownFilled}
          size="small"
          className={classNames(styles.caret, !isOpen && styles["caret--closed"])}
        />
        <span>
          {name !== undefined && <Name>{name}</Name>}
          <span className={styles.size}>{summarize(value, Object.keys(value).length, isOpen)}</span>
        </span>
      </button>
      {isOpen && <Entries value={value} depth={depth} />}
    </div>
  );
}

/** Shows a JSON value as a tree that can be folded. */
export function JsonTree({ value }: { value: unknown }) {
  return (
    <div className={styles.tree}>
      <JsonNode value={value} depth={0} />
    </div>
  );
}
