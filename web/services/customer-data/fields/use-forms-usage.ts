import { useMemo } from "react";
import { contactForms } from "../../fernholt/contact-forms/contact-forms.list";
import { ContactFormElementType } from "../../fernholt/contact-forms/contact-forms.types";
import { customFormSettingsToElements } from "../../fernholt/contact-forms/form-elements";
import { Permission } from "../../permissions/permissions";
import { usePermission } from "../../permissions/use-permission";

export interface FormReference {
  id: string;
  name: string;
}

/** The custom forms that ask for a customer field. */
export interface FormsUsage {
  /** The forms are loading or have failed, and none can be shown meanwhile. */
  isUnresolved: boolean;
  isError: boolean;
  forms: FormReference[];
}

/** With `mustBeFresh`, forms that were read earlier don't count: for a decision that must not rest on old data. */
export function useCustomFormsUsageIndex({ mustBeFresh = false } = {}): (field: { id: string }) => FormsUsage {
  // Forms belong to the help desk: an organization without it has none.
  const enabled = usePermission(Permission.TicketingModuleActivation);
  const query = contactForms.list.useQuery({ ...(mustBeFresh && { staleTime: 0 }), enabled });
  const { data } = query;
  const forms = contactForms.useRecords(data);
  const index = useMemo(() => {
    const byField = new Map<string, FormReference[]>();
    for (const { ID, name, settings } of forms) {
      const fieldIds = customFormSettingsToElements(settings).flatMap(({ type, customerPropertyID }) =>
        type === ContactFormElementType.CustomerField && customerPropertyID ? customerPropertyID : [],
      );
      for (const id of new Set(fieldIds)) byField.set(id, [...(byField.get(id) ?? []), { id: ID, name }]);
    }
    return byField;
  }, [forms]);
  const isUsable = data !== undefined && !(mustBeFresh && (query.isError || !query.isFetchedAfterMount));
  const isUnresolved = enabled && !isUsable;
  const isError = query.isError && !isUsable;
  return ({ id }) => ({ isUnresolved, isError, forms: index.get(id) ?? [] });
}

export const usePropertyFormsUsage = (id: string): FormsUsage =>
  useCustomFormsUsageIndex({ mustBeFresh: true })({ id });
