import { omitBy } from "es-toolkit";
import type { GreetingButton } from "@/services/configuration/greetings/greetings.types";
import type { Campaign } from "../../model/campaign.types";
import type { MessageElement } from "../form/editor-form";
import { useCampaignForm } from "../form/form-context";

/** Reads and writes the message part that the form's `type` names. */
export function useMessagePart() {
  const { values, errors, change } = useCampaignForm();
  const { type } = values;
  const element = values[type]?.element ?? {};
  const buttons = element.buttons ?? [];

  /** A field that is set to undefined is removed. */
  const changeElement = (fields: MessageElement) =>
    change(({ [type]: part }) => ({
      [type]: { ...part, element: omitBy({ ...part?.element, ...fields }, (value) => value === undefined) },
    }));

  return {
    type,
    element,
    buttons,
    message: values.text?.message ?? "",
    hasAddon: Boolean(values[type]?.addon),
    /** `path` starts at the part, as in "element.title". */
    getError: (path: string) => errors[`${type}.${path}`],
    changeElement,
    setButton: (index: number, button: GreetingButton) => changeElement({ buttons: buttons.with(index, button) }),
    setMessage: (message: string) => change(({ text }) => ({ text: { ...text, message } })),
    setAddon: (addon: Campaign["addon"]) => change(({ [type]: part }) => ({ [type]: { ...part, addon } })),
  };
}
