/*
 * Shows the answer languages as a line of text and, once opened, as a searchable multi-choice
 * menu. Opening copies the saved codes into a local draft, each pick replaces that draft, and
 * closing compares it with the codes seen at opening and saves only if they differ. An empty list
 * is a valid choice meaning every language, so both the display and the analytics event treat it
 * the same as a full list. Whether the field is open is not stored separately: it is open exactly
 * while a draft exists.
 */
import { isEqual } from "es-toolkit";
import { type KeyboardEvent, useLayoutEffect, useRef, useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { track } from "@/services/analytics/analytics.instance";
import styles from "../ProfileField.module.css";
import { useAgentSetting } from "../use-agent-setting";
import { useProfileAgent } from "../use-profile-agent";
import { LANGUAGES, searchLanguages, summarizeLanguages } from "./languages";

const ALL_KEY = "all-languages";

/**
 * Two stored forms count as all languages: no codes, or as many codes as the table has rows. Only
 * the length is compared, so the codes are expected to be distinct.
 */
const isAll = (codes: readonly string[]) => codes.length === 0 || codes.length === LANGUAGES.length;

/**
 * For an empty list the event carries no codes but reports the full table length as the count, so
 * "all" is not logged as zero.
 */
function reportChange(codes: string[]): void {
  track().aiAgentLanguagesChanged({
    language_codes: codes,
    all_languages_selected: isAll(codes),
    language_count: isAll(codes) ? LANGUAGES.length : codes.length,
  });
}

/** The languages the agent answers in. The choice is saved when the list closes. */
export function LanguagesField() {
  const { agent, canManage } = useProfileAgent();
  const { value, isPending, save } = useAgentSetting(agent, {
    name: "language_codes",
    errorMessage: "Couldn't save language settings.",
    onSaved: reportChange,
  });
  const saved = value ?? [];
  /** The choice while the list is open. */
  const [edited, setEdited] = useState<string[] | null>(null);
  // Holds the codes as they were at the last opening. A newer saved value arriving while the list
  // is open therefore doesn't shift what the draft is compared with.
  const openedWith = useRef(saved);
  const [search, setSearch] = useState("");
  const inputRef = useRef<HTMLInputElement>(null);
  const isOpen = edited !== null;
  const selection = edited ?? saved;
  const areAllSelected = isAll(selection);

  // The input exists only while the list is open, so focus can move to it only after that render.
  // The layout effect does so before the browser paints.
  useLayoutEffect(() => {
    if (isOpen) inputRef.current?.focus();
  }, [isOpen]);

  function choose(codes: string[]) {
    setEdited(codes);
    setSearch("");
    inputRef.current?.focus();
  }
  // Toggling starts from the raw codes. With [] (all languages), picking "fr" gives ["fr"], which
  // narrows the choice to French; removing that last code returns to [] and so to all.
  const toggle = (code: string) =>
    choose(selection.includes(code) ? selection.filter((other) => other !== code) : [...selection, code]);

  function close() {
    setEdited(null);
    // `edited` is still this render's draft, although the state was just cleared. Once the field
    // has rendered closed it is null, and another call saves nothing.
    if (!edited || isEqual(edited, openedWith.current)) return;
    // No language stands for all of them, whatever colleagues have added.
    void save(edited, edited.length > 0 ? openedWith.current : undefined);
  }

  const matches = isOpen ? searchLanguages(search) : [];

  function handleKeyDown(event: KeyboardEvent) {
    if (event.key === "Tab") close();
    if (event.key !== "Enter" && event.key !== " ") return;
    // The trigger around the field would take these keys for clicks.
    event.stopPropagation();
    const [first] = matches;
    // Enter picks the first match only when something was typed, so on an empty search it doesn't
    // toggle the top language. During text composition Enter confirms the characters instead.
    if (event.key === "Enter" && search && first && !isComposing(event)) toggle(first.code);
  }

  const options: ActionMenuOption[] =
    matches.length === 0
      ? [{ key: "none", element: "No results found", disabled: true, isCommand: true }]
      : [
          { key: ALL_KEY, element: "All languages", onClick: () => choose([]) },
          { key: "header", element: "SELECT LANGUAGES", groupHeader: true },
          ...matches.map(({ code, name, nativeName }) => ({
            key: code,
            element: `${name} (${nativeName})`,
            onClick: () => toggle(code),
          })),
        ];

  const summary = areAllSelected ? "All languages" : summarizeLanguages(selection);
  const content = (
    <>
      <span className={styles.texts}>
        <Text size="sm" className={styles.caption}>
          Language
        </Text>
        {isOpen ? (
          <Text
            as="input"
            ref={inputRef}
            type="text"
            aria-label="Search languages"
            placeholder={summary}
            className={styles.search}
            value={search}
            onChange={({ target }) => setSearch(target.value)}
            onClick={(event) => event.stopPropagation()}
            onKeyDown={handleKeyDown}
          />
        ) : (
          <Text bold>{summary}</Text>
        )}
      </span>
      <Icon source={ChevronDown} size="small" className={classNames(isOpen && styles["chevron--open"])} />
    </>
  );
  const trigger = isOpen ? (
    <div className={styles.field}>{content}</div>
  ) : (
    // While it saves, it keeps the focus.
    <button type="button" disabled={!canManage} aria-disabled={isPending || undefined} className={styles.field}>
      {content}
    </button>
  );
  if (!canManage) return trigger;
  return (
    <ActionMenu
      portal
      listFullWidth
      keepOpenOnClick
      keepFocusInTrigger
      placement="bottom-start"
      aria-label="Languages"
      style={{ maxHeight: 320 }}
      visible={isOpen}
      onOpen={() => {
        // The list doesn't open during a save. Otherwise each opening clears the search and takes
        // draft and comparison value from the same saved codes.
        if (isPending) return;
        setSearch("");
        setEdited(saved);
        openedWith.current = saved;
      }}
      onClose={close}
      selectedOptions={areAllSelected ? [ALL_KEY, ...selection] : selection}
      options={options}
      triggerClassName={styles.trigger}
      triggerRenderer={trigger}
    />
  );
}
