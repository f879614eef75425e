/*
 * Shows the keyboard shortcuts in a modal with a search field. The search text and the enabled
 * feature flags filter the fixed list of sections on every render, and each remaining section
 * becomes a heading with rows of keys. Closing is up to the parent through onClose.
 */
import { useId, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Heading } from "@/design-system/heading/Heading";
import { KeyboardShortcut } from "@/design-system/keyboard-shortcut/KeyboardShortcut";
import { useScrollFade } from "@/design-system/measurement/use-scroll-fade";
import { Modal } from "@/design-system/modal/Modal";
import { SearchInput } from "@/design-system/search-input/SearchInput";
import { Text } from "@/design-system/text/Text";
import { isMacOS } from "@/foundation/keyboard/platform";
import { useSuspendShortcuts } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { environmentFlags } from "@/services/flags/environment-flags.instance";
import styles from "./KeyboardShortcutsGuide.module.css";
import { filterShortcutSections, SHORTCUT_SECTIONS, type ShortcutSection } from "./shortcut-sections";

/**
 * Each label serves as a React key, so it must be unique within its section. A shortcut may have
 * several key combinations, each drawn on its own, and the platform decides which set is shown.
 */
function ShortcutsGuideSection({ title, items }: ShortcutSection) {
  // A generated id ties the section to its heading, so assistive technology announces the group by
  // its title.
  const titleId = useId();
  return (
    <section aria-labelledby={titleId}>
      <Heading as="h3" size="xs" id={titleId}>
        {title}
      </Heading>
      <ul className={styles.guide__list}>
        {items.map(({ label, mac, other }) => (
          <li key={label} className={styles.guide__row}>
            <Text as="span">{label}</Text>
            <span className={styles.guide__keys}>
              {(isMacOS ? mac : other).map((keys) => (
                <KeyboardShortcut key={keys.join()} shortcut={keys} kind="subtle" />
              ))}
            </span>
          </li>
        ))}
      </ul>
    </section>
  );
}

/**
 * Titles are the React keys here, so no two sections may share one.
 */
const ShortcutsGuideSections = ({ sections }: { sections: ShortcutSection[] }) =>
  sections.map((section) => <ShortcutsGuideSection key={section.title} {...section} />);

interface KeyboardShortcutsGuideProps {
  onClose: () => void;
  /**
   * The element to focus after closing; the modal expects a ref, so it is wrapped in an object
   * with current.
   */
  returnFocusTo: HTMLElement | null;
}

/** Lists the keyboard shortcuts, which do nothing while it is open. */
export function KeyboardShortcutsGuide({ onClose, returnFocusTo }: KeyboardShortcutsGuideProps) {
  const [search, setSearch] = useState("");
  const { ref, isTopFade, onScroll } = useScrollFade();
  // Tied to this component being mounted, so the parent has to unmount the guide rather than hide
  // it, or the shortcuts stay off.
  useSuspendShortcuts(true);
  // The empty state below depends on the number of sections, so the filter has to drop those
  // without a match, or bare headings would appear instead.
  const sections = filterShortcutSections(SHORTCUT_SECTIONS, search, environmentFlags().isEnabled);
  return (
    <Modal
      size="medium"
      title="Keyboard shortcuts"
      closeOnOverlayPress
      returnFocusTo={{ current: returnFocusTo }}
      onClose={onClose}
    >
      <div className={classNames(styles.guide__header, isTopFade && styles["guide__header--divided"])}>
        <SearchInput
          value={search}
          onChange={setSearch}
          autoFocus
          showClearIcon
          aria-label="Search keyboard shortcuts"
          placeholder="Search shortcuts"
        />
      </div>
      <div ref={ref} onScroll={onScroll} className={styles.guide__sections}>
        {sections.length > 0 ? (
          <ShortcutsGuideSections sections={sections} />
        ) : (
          <EmptyState title="No shortcuts found" description="Try another word." />
        )}
      </div>
    </Modal>
  );
}
