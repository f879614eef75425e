import { z } from "zod";
import { emailAddress } from "@/design-system/form/field-schemas";
import { track } from "@/services/analytics/analytics.instance";
import type { BuilderItem } from "../../form-builder/builder-items";
import { REQUIRED_FIELDS_MISSING, validateItem } from "../../form-builder/validate-item";

/** Whether the form is published isn't among these: its switch saves at once, and Cancel never undoes that. */
export interface SurveyFormValues {
  items: BuilderItem[];
  /** Pre-chat form: customers who respond to a campaign get it, too. */
  showAfterCampaign: boolean;
  /** Offline form: its messages go to this address. */
  externalEmailEnabled: boolean;
  externalEmail: string;
}

export const isExternalEmailChanged = (values: SurveyFormValues, saved: SurveyFormValues): boolean =>
  values.externalEmailEnabled !== saved.externalEmailEnabled || values.externalEmail !== saved.externalEmail;

export const createSurveySchema = (saved: SurveyFormValues) =>
  z.custom<SurveyFormValues>().superRefine((values, context) => {
    if (values.items.some(validateItem)) {
      context.addIssue({ code: "custom", path: ["items"], message: REQUIRED_FIELDS_MISSING });
    } else if (values.externalEmailEnabled && isExternalEmailChanged(values, saved)) {
      const message = emailAddress().safeParse(values.externalEmail).error?.issues[0]?.message;
      if (message) context.addIssue({ code: "custom", path: ["externalEmail"], message });
    }
  });

/** Moving or editing an item isn't reported. */
export function trackElementChanges(
  before: BuilderItem[],
  after: BuilderItem[],
  common: { form_type: string; team_id: string },
): void {
  const missingFrom = (items: BuilderItem[]) => (item: BuilderItem) => !items.some(({ id }) => id === item.id);
  for (const { type } of after.filter(missingFrom(before)))
    track().widgetFormElementAdded({ element_type: type, ...common });
  for (const { type } of before.filter(missingFrom(after)))
    track().widgetFormElementRemoved({ element_type: type, ...common });
}
