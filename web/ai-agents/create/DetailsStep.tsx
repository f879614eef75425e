/*
 * Renders the second step's fields, bound to the form control that the dialog passes in. The
 * general team is shown to the user but kept out of the form's value, which holds only the ids of
 * the other teams; it is added back when the agent is created. The teams field therefore converts
 * in both directions, from ids to picker options and back.
 */
import type { Control } from "react-hook-form";
import { Avatar } from "@/design-system/avatar/Avatar";
import { FormFieldWrapper } from "@/design-system/field/FormFieldWrapper";
import { PickerField, TextField, useBoundField } from "@/design-system/form/bound-fields";
import { Picker } from "@/design-system/picker/Picker";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { Tag } from "@/design-system/tag/Tag";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import styles from "./CreateAiAgentModal.module.css";
import { useChattingTeamChoices } from "./chatting-teams";
import { isDefaultAgentName } from "./goal-presets";
import type { NewAiAgent } from "./use-create-ai-agent";
import { TONE_OPTIONS } from "./voice-options";

type FormControl = Control<NewAiAgent, unknown, unknown>;

const toneOptions = TONE_OPTIONS.map(({ value, label, icon }) => ({ key: value, name: label, icon }));

/**
 * A preset name is selected when its field gets focus, so typing replaces it at once. A name of
 * the user's own is left unselected.
 */
export function DetailsStep({ control }: { control: FormControl }) {
  return (
    <div className={styles.details}>
      <TextField
        control={control}
        name="agentName"
        labelText="Name"
        onFocus={({ target }) => isDefaultAgentName(target.value) && target.select()}
      />
      <PickerField
        control={control}
        name="toneOfVoice"
        labelText="Tone of voice"
        options={toneOptions}
        searchMode="never"
        hideClearButton
        listFullWidth
      />
      <div className={styles.details__teams}>
        <TeamsField control={control} />
      </div>
    </div>
  );
}

const toOption = ({ id, name }: { id: string; name: string }): PickerOption => ({
  key: id,
  name,
  avatar: { type: "text", shape: "rounded-square" },
});

function TeamsField({ control }: { control: FormControl }) {
  const { value, onChange, element } = useBoundField<NewAiAgent, string[]>({ control, name: "teams" });
  const { generalTeamName, otherTeams } = useChattingTeamChoices();
  const info = <LabelInfoTooltip placement="top" content={`AI Agent always works in ${generalTeamName}.`} />;
  // Without other teams there is nothing to pick, so a plain tag stands in for the picker and the
  // form value stays as it is.
  if (otherTeams.length === 0) {
    return (
      <FormFieldWrapper labelText="Teams" labelAdornment={info}>
        <Tag leftNode={<Avatar type="text" text={generalTeamName} shape="rounded-square" size="3xs" />}>
          {generalTeamName}
        </Tag>
      </FormFieldWrapper>
    );
  }
  // Recognised by its key when a choice is written back: picking "general" and "7" stores ["7"].
  // The key can't clash with another team's, as those are numbers turned into strings. A stored id
  // without an option is left out of the selection.
  const general: PickerOption = { ...toOption({ id: "general", name: generalTeamName }), nonRemovable: true };
  const options = otherTeams.map(toOption);
  return (
    <Picker
      mode="multi"
      labelText="Teams"
      labelAdornment={info}
      options={[general, ...options]}
      selected={value.flatMap((id) => options.find(({ key }) => key === id) ?? [])}
      onSelect={(chosen) => onChange((chosen ?? []).flatMap(({ key }) => (key === general.key ? [] : key)))}
      onClose={element.onBlur}
      listFullWidth
    />
  );
}
