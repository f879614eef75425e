/*
 * Gathers the settings of a survey form that live in license and team properties, and gives the
 * functions that save them. Which queries run depends on the form type, and for the offline form
 * also on the license: the address is fetched only once the license is known to allow it. The raw
 * values are reduced to the plain fields of `SurveyFormValues`, with defaults for those not loaded
 * or not set.
 */
import { FormType } from "@/services/configuration/forms/forms.types";
import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { type Properties, PropertyNamespace } from "@/services/configuration/properties/properties.types";
import { useUpdateGroupProperties } from "@/services/configuration/properties/properties.update-group";
import { CorePropertyName, GroupChatsPropertyName } from "@/services/configuration/properties/property-names";
import { useTeamProperties } from "../team-properties";
import type { SurveyFormType } from "./survey-mapper";
import type { SurveyFormValues } from "./survey-values";

const { Chats, Core } = PropertyNamespace;
const { FORWARD_TICKET_FORM_TO_FERNHOLT, OFFLINE_FORM_HIDDEN, PRECHAT_FORM_AFTER_CAMPAIGN } = GroupChatsPropertyName;

/**
 * Switching the address off is stored as an empty one; there is no separate property for the
 * switch.
 */
const toAddress = ({ externalEmailEnabled: isOn, externalEmail: email }: SurveyFormValues) => ({
  [Core]: { [CorePropertyName.LEFT_MSG_MAILS]: isOn ? email.trim() : "" },
});

export type SurveySettings = ReturnType<typeof useSurveySettings>;

/** The settings of a form that are team properties, apart from the form's own record. */
export function useSurveySettings(formType: SurveyFormType, groupId: number) {
  const isOffline = formType === FormType.Offline;
  const hasProperties = formType !== FormType.Postchat;
  const license = licensePropertiesQuery.useQuery({}, { enabled: isOffline });
  const canAddExternalEmail =
    isOffline && license.data?.[Core]?.[CorePropertyName.OFFLINE_FORM_EXTERNAL_EMAIL_ENABLED] === true;
  const chats = useTeamProperties(groupId, Chats, { enabled: hasProperties });
  const core = useTeamProperties(groupId, Core, { enabled: canAddExternalEmail });
  const { mutateAsync } = useUpdateGroupProperties();
  // `opened` carries the values as they were when editing began; only `saveExternalEmail` passes
  // them.
  const write = (properties: Properties, opened?: Properties) => mutateAsync({ group_id: groupId, properties, opened });

  const address = canAddExternalEmail ? core.values[CorePropertyName.LEFT_MSG_MAILS] : undefined;
  const externalEmail = typeof address === "string" ? address : "";
  // Lists only the queries enabled for this form. For an offline form, the address query joins the
  // list after the license has arrived. The two checks against `true` and `false` make an unset
  // property count as on.
  return {
    queries: [hasProperties && chats.query, isOffline && license, canAddExternalEmail && core.query].filter(
      (query) => query !== false,
    ),
    canAddExternalEmail,
    values: {
      showAfterCampaign: formType === FormType.Prechat && chats.values[PRECHAT_FORM_AFTER_CAMPAIGN] !== false,
      externalEmail,
      // A team whose messages don't become tickets relies on the address.
      externalEmailEnabled:
        externalEmail !== "" || (canAddExternalEmail && chats.values[FORWARD_TICKET_FORM_TO_FERNHOLT] === "0"),
    },
    isOfflineFormShown: chats.values[OFFLINE_FORM_HIDDEN] !== true,
    // The property says hidden, so the value is inverted here, as it is on reading.
    saveOfflineFormShown: (isShown: boolean) => write({ [Chats]: { [OFFLINE_FORM_HIDDEN]: !isShown } }),
    saveShowAfterCampaign: (isOn: boolean) => write({ [Chats]: { [PRECHAT_FORM_AFTER_CAMPAIGN]: isOn } }),
    // Forwarding is set to "1" even when the address is switched off. If it stayed "0",
    // `externalEmailEnabled` would read as true again despite the empty address.
    saveExternalEmail: (values: SurveyFormValues, opened: SurveyFormValues) =>
      write({ ...toAddress(values), [Chats]: { [FORWARD_TICKET_FORM_TO_FERNHOLT]: "1" } }, toAddress(opened)),
  };
}
