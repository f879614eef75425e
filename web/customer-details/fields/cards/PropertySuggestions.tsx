/*
 * Offers preset fields as one-click buttons on a card that still has few fields, with a link for
 * creating one's own. The presets come from a sample kept in a shared store per entry point: an
 * effect seeds it from the constants below, and rendering then drops the names that existing
 * definitions already use. A click hands the preset and the caller's creation callback to the
 * store's `select`, and the sample's pending list feeds back into the buttons.
 */
import { useEffect } from "react";
import { Button } from "@/design-system/button/Button";
import { onFirstClick } from "@/design-system/button/on-first-click";
import { classNames } from "@/design-system/class-names";
import { Add } from "@/icons/lib/Add";
import type { NewCustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { FIELD_PRESETS } from "@/services/customer-data/fields/suggested-presets.config";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import { usePropertySuggestionsStore } from "@/stores/customer-fields";
import styles from "./FieldCards.module.css";
import type { FieldEntryPoint } from "./use-customer-field-creation";

/** A card with this many fields is set up, and needs no suggestions. */
const ENOUGH_FIELDS = 2;

const SUGGESTIONS: Record<FieldEntryPoint, { intro: string; presets: NewCustomerPropertyDefinition[] }> = {
  qualification: {
    intro: "Add the details that make a lead qualified.",
    presets: [FIELD_PRESETS.companyName, FIELD_PRESETS.companySize, FIELD_PRESETS.budget],
  },
  customer_context: {
    intro: "Keep what you learn about a customer in one place.",
    presets: [FIELD_PRESETS.industry, FIELD_PRESETS.companyWebsite],
  },
};

interface PropertySuggestionsProps {
  context: FieldEntryPoint;
  fieldCount: number;
  onCreatePreset: (preset: NewCustomerPropertyDefinition) => Promise<boolean>;
  onCreateOwn: () => void;
}

export function PropertySuggestions({ context, fieldCount, onCreatePreset, onCreateOwn }: PropertySuggestionsProps) {
  const { data: definitions } = customerPropertyDefinitionsQuery.useQuery();
  const sample = usePropertySuggestionsStore(({ samples }) => samples[context]);
  const { initializeSample, select } = usePropertySuggestionsStore.getState();
  useEffect(() => initializeSample(context, SUGGESTIONS[context].presets), [context, initializeSample]);
  // Without the definitions, a preset that already exists could be offered, so nothing shows until
  // they are there. The hooks have to stay above this return.
  if (!definitions || !sample || fieldCount >= ENOUGH_FIELDS) return null;

  // Names are compared in lower case, so an existing "industry" hides a preset called "Industry".
  const takenNames = new Set(definitions.map(({ name }) => name.toLowerCase()));
  const presets = sample.presets.filter(({ name }) => !takenNames.has(name.toLowerCase()));
  // With no presets left, a card with 0 fields keeps the block for its intro and link, while a
  // card with 1 field drops it.
  if (presets.length === 0 && fieldCount > 0) return null;
  // One pending preset disables the other presets and the link too.
  const isPending = sample.pending.length > 0;
  return (
    <div
      className={classNames(
        styles.suggestions,
        (context === "qualification" || fieldCount > 0) && styles["suggestions--divided"],
      )}
    >
      <div>{SUGGESTIONS[context].intro}</div>
      <div className={styles.presets}>
        {presets.map((preset) => (
          <Button
            key={preset.name}
            size="xs"
            icon={Add}
            className={styles.preset}
            disabled={isPending}
            onClick={onFirstClick(() => select(context, preset, onCreatePreset))}
          >
            {preset.name}
          </Button>
        ))}
      </div>
      <div>
        Need something else?{" "}
        <Button kind="link" size="sm" disabled={isPending} onClick={onCreateOwn}>
          Create your own field
        </Button>
      </div>
    </div>
  );
}
