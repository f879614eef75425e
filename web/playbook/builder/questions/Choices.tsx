/*
 * Presents a question's options and reports the answer as a list, even for a single choice.
 * Several answers go through a picker with a confirm button. A single answer comes from buttons
 * when there are few options and from a picker when there are many.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Picker } from "@/design-system/picker/Picker";
import type { PickerOption } from "@/design-system/picker/picker.types";
import type { BuilderInputKind, BuilderOption } from "@/services/skill-builder/skill-builder.types";
import styles from "./questions.module.css";

/** More options than this are shown as a list. */
const MAX_BUTTONS = 5;

interface ChoicesProps {
  options: BuilderOption[];
  inputKind?: BuilderInputKind;
  onSelectOption: (chosen: BuilderOption[]) => void;
}

/**
 * The option's id becomes the picker's key, which is how a picked entry is matched to its option
 * again.
 */
const toPickerOptions = (options: BuilderOption[]): PickerOption[] =>
  options.map(({ id, label }) => ({ key: id, name: label }));

function MultipleChoices({ options, onSelectOption }: Omit<ChoicesProps, "inputKind">) {
  const [selected, setSelected] = useState<PickerOption[]>([]);
  const isChosen = ({ id }: BuilderOption) => selected.some(({ key }) => key === id);
  return (
    <Picker
      mode="multi"
      size="compact"
      listFullWidth
      className={styles.picker}
      options={toPickerOptions(options)}
      selected={selected}
      onSelect={(chosen) => setSelected(chosen ?? [])}
      placeholder={`Select one or more of ${options.length}...`}
      footerItem={{
        children: "Confirm",
        className: styles.confirm,
        disabled: selected.length === 0,
        // Filtering the original options turns picker entries back into builder options and keeps
        // the question's order: picking C and then A out of A, B, C reports A, C.
        onClick: () => onSelectOption(options.filter(isChosen)),
      }}
    />
  );
}

/** The options of a question, as buttons or as a list. */
export function Choices({ options, inputKind = "single", onSelectOption }: ChoicesProps) {
  // Tested before the count, because buttons answer at once and can't collect several choices. Two
  // options of this kind still get the picker.
  if (inputKind === "array") return <MultipleChoices options={options} onSelectOption={onSelectOption} />;
  // Five options are still buttons; the sixth turns them into a list.
  if (options.length > MAX_BUTTONS)
    return (
      <Picker
        size="compact"
        listFullWidth
        className={styles.picker}
        hideClearButton
        options={toPickerOptions(options)}
        placeholder={`Select one of ${options.length}...`}
        onSelect={(chosen) => onSelectOption(options.filter(({ id }) => id === chosen?.[0]?.key))}
      />
    );
  return (
    <div className={styles.choices}>
      {options.map((option) => (
        <Button key={option.id} size="sm" onClick={() => onSelectOption([option])}>
          {option.label}
        </Button>
      ))}
    </div>
  );
}
