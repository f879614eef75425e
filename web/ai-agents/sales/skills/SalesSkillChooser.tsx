/*
 * Previews the sales skills as a radio group, using the same ids and texts as the cards in
 * SalesEngine. The parent holds the selection.
 */
import { Heading } from "@/design-system/heading/Heading";
import { OptionCard } from "@/design-system/option-card/OptionCard";
import type { SalesSkillSelection } from "./SalesEngine";
import { SalesSkillScene } from "./SalesSkillScene";
import styles from "./SalesSkills.module.css";
import { salesSkillTexts, useSalesSkillIds } from "./sales-skills";

/** Shows what an AI agent can do once it has a store. */
export function SalesSkillChooser({ selectedSkillId, onSelectedSkillChange }: SalesSkillSelection) {
  // The scene is rendered in the selected card only, so choosing another skill removes the
  // previous one. With null no card is selected. Unlike the cards in SalesEngine, an option passes
  // an id and never null, so a choice can be changed here but not cleared.
  return (
    <section aria-label="Ready when you connect" className={styles.section}>
      <Heading as="h2" size="xs">
        Ready when you connect
      </Heading>
      <div role="radiogroup" aria-label="Sales skills" className={styles.choices}>
        {useSalesSkillIds().map((id) => (
          <OptionCard
            key={id}
            name="sales-skill"
            label={salesSkillTexts[id].name}
            description={salesSkillTexts[id].description}
            selected={id === selectedSkillId}
            onSelect={() => onSelectedSkillChange(id)}
          >
            {id === selectedSkillId && <SalesSkillScene skillId={id} />}
          </OptionCard>
        ))}
      </div>
    </section>
  );
}
