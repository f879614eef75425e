/*
 * Edits an ordered list of page URLs, each with its own operator. The entries belong to the owner:
 * every add, change or removal passes on a new array and leaves the old one as it was. The one
 * state held here is whether an entry's URL has been touched, which decides if its error may show.
 * Adding a page also moves the focus to the new entry's field.
 */
import { useRef, useState } from "react";
import { flushSync } from "react-dom";
import { Button } from "@/design-system/button/Button";
import { passFocusOn } from "@/design-system/focus/focus-return";
import { goOnToField, TEXT_FIELDS } from "@/design-system/focus/go-on-to-field";
import { afterPress } from "@/design-system/form/after-press";
import { Input } from "@/design-system/input/Input";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { Text } from "@/design-system/text/Text";
import { getMaxUrlLength, validateFieldValue, validateUrlRuleValue } from "@/foundation/validation/campaign-rules";
import { Add } from "@/icons/lib/Add";
import { Close } from "@/icons/lib/Close";
import type { UrlEntry, UrlOperator } from "../../../model/campaign-rule";
import { createUrlEntry, URL_OPERATOR_OPTIONS } from "./rule-options";
import styles from "./rules.module.css";

interface UrlEntryListProps {
  entries: UrlEntry[];
  maxEntries?: number;
  onChange: (entries: UrlEntry[]) => void;
}

/**
 * Without `maxEntries` the limit is infinity, so the add button is never disabled.
 */
export function UrlEntryList({ entries, maxEntries = Number.POSITIVE_INFINITY, onChange }: UrlEntryListProps) {
  const list = useRef<HTMLOListElement>(null);

  function add() {
    // The owner's update has to be rendered before the next line runs. Without `flushSync`, the
    // last list item could still be the previous page, and the focus would go there.
    flushSync(() => onChange([...entries, createUrlEntry()]));
    goOnToField(list.current?.lastElementChild?.querySelector<HTMLElement>(TEXT_FIELDS));
  }

  // Entries are keyed by id and not by position, so the touched state follows its entry when an
  // earlier one is removed. The numbers are positions: after page 2 of 3 is removed, the former
  // page 3 shows as page 2.
  return (
    <>
      <ol ref={list} className={styles.entries}>
        {entries.map((entry, index) => (
          <Entry
            key={entry.id}
            entry={entry}
            number={index + 1}
            onChange={(changed) => onChange(entries.with(index, changed))}
            onRemove={() => onChange(entries.toSpliced(index, 1))}
          />
        ))}
      </ol>
      <div>
        <Button kind="secondary" size="sm" icon={Add} disabled={entries.length >= maxEntries} onClick={add}>
          next page
        </Button>
      </div>
    </>
  );
}

interface EntryProps {
  entry: UrlEntry;
  number: number;
  onChange: (entry: UrlEntry) => void;
  onRemove: () => void;
}

function Entry({ entry, number, onChange, onRemove }: EntryProps) {
  const { id, url, operator } = entry;
  // An entry that arrives with a URL is checked at once, while a blank one waits until its field
  // has been left. This is read only on mount, so later changes to `url` don't reset it.
  const [isTouched, setIsTouched] = useState(url.trim() !== "");
  // The check for the operator comes first, and the length check only runs if that finds nothing,
  // so one message shows at a time. The allowed length depends on the operator as well.
  const error =
    isTouched && (validateUrlRuleValue(url, operator) || validateFieldValue(url, getMaxUrlLength(operator)));
  // The first page has no remove button, so a list that has an entry can't be emptied here.
  // Marking the field as touched goes through `afterPress` rather than straight from the blur.
  return (
    <li className={styles.entry}>
      <Text className={styles.entry__number}>{number}.</Text>
      <KeyPicker
        id={`operator-${id}`}
        ariaLabel={`Operator of page ${number}`}
        searchMode="never"
        options={URL_OPERATOR_OPTIONS}
        selectedKey={operator}
        onChange={(key) => {
          // The operator and the URL are each changed on a copy of the entry, which keeps the id
          // and with it the React key.
          onChange({ ...entry, operator: key as UrlOperator });
          goOnToField();
        }}
      />
      <Input
        id={`value-${id}`}
        aria-label={`URL of page ${number}`}
        placeholder="Enter a string"
        addMarginBottom={false}
        value={url}
        error={Boolean(error)}
        errorMessage={error || undefined}
        onChange={({ target }) => onChange({ ...entry, url: target.value })}
        onBlur={() => afterPress(() => setIsTouched(true))}
      />
      {number > 1 && (
        <Button kind="plain" icon={Close} aria-label={`Remove page ${number}`} onClick={passFocusOn(onRemove)} />
      )}
    </li>
  );
}
