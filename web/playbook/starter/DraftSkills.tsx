import { Heading } from "@/design-system/heading/Heading";
import { noop } from "@/foundation/async/noop";
import { KIND_LABELS, NO_FILTERS } from "../list/filters/playbook-filters";
import { buildServerFilter } from "../list/filters/server-filter";
import { PlaybookModals } from "../list/PlaybookModals";
import { SkillList } from "../list/rows/SkillList";
import styles from "./starter.module.css";

/** Leads back to what was begun, as long as no skill is published. */
export const DraftSkills = () => (
  <section aria-label={KIND_LABELS.drafts} className={styles.drafts}>
    <Heading as="h2" size="sm">
      {KIND_LABELS.drafts}
    </Heading>
    <SkillList params={{ filter: buildServerFilter(NO_FILTERS) }} status={null} onClearFilters={noop} onCount={noop} />
    <PlaybookModals />
  </section>
);
