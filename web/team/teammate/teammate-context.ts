import { isEqual } from "es-toolkit";
import { createContext, useContext, useEffect, useMemo, useRef, useState } from "react";
import { useWatch } from "react-hook-form";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { accountQuery } from "@/services/accounts/accounts.get";
import { isAccountOwner } from "@/services/accounts/products/roles-by-product";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { getProductRoleMap, useEditorRights } from "../roles/editor-rights";
import { useChatAgent, useTicketAgent } from "../roles/use-teammate-records";
import { createTeammateSchema, getChangedValues, type TeammateDetailsForm, toFormValues } from "./teammate-values";

const EDIT = { shouldDirty: true, shouldValidate: true };

/** The teammate's records and the page's form. What acts at once changes the records, and the form follows them. */
export function useTeammateState(accountId: string) {
  const viewer = accountQuery.useSuspenseQuery().data;
  const account = accountQuery.useSuspenseQuery(accountId).data;
  const { products } = usePermissionResolver().input;
  const editorRights = useEditorRights(accountId);
  const chatAgent = useChatAgent(account);
  const ticketAgent = useTicketAgent(account);

  const saved = useMemo(
    () => toFormValues({ account, chatAgent, ticketAgent }, products),
    [account, chatAgent, ticketAgent, products],
  );
  const form = useSchemaForm({ schema: createTeammateSchema(saved), saved });
  const { getValues, setValue, control } = form;
  const values = useWatch({ control }) as TeammateDetailsForm;

  // Of two changes of a role the stored one counts: a save must not bring back an access that was removed meanwhile.
  const lastSaved = useRef(saved);
  useEffect(() => {
    const { roles } = getChangedValues(lastSaved.current, saved);
    lastSaved.current = saved;
    if (roles) setValue("roles", { ...getValues("roles"), ...roles }, EDIT);
  }, [saved, getValues, setValue]);

  return {
    account,
    chatAgent,
    ticketAgent,
    isMe: account.account_id === viewer.account_id,
    isOwner: isAccountOwner(account),
    editorRights,
    editorRoles: getProductRoleMap(viewer, products),
    form,
    saved,
    values,
    edit<Name extends keyof TeammateDetailsForm>(name: Name, value: TeammateDetailsForm[Name]): void {
      setValue(name, value as never, { shouldDirty: true });
      // Some rules span two fields.
      void form.trigger();
    },
  };
}

export type TeammateState = ReturnType<typeof useTeammateState>;

export const TeammateContext = createContext<TeammateState | null>(null);

export function useTeammate(): TeammateState {
  const teammate = useContext(TeammateContext);
  if (!teammate) throw new Error("This section belongs in a teammate's page");
  return teammate;
}

/** Binds an editor that reads its value only once. `key` changes when the field does from outside, as on "Cancel". */
export function useEditorField<Name extends "workScheduler" | "signature">(name: Name) {
  const { form, values, edit } = useTeammate();
  const { getValues } = form;
  const value = values[name];
  const shown = useRef(value);
  const [key, setKey] = useState(0);
  useEffect(() => {
    // The rendered value may be a keystroke behind.
    if (isEqual(getValues()[name], shown.current)) return;
    shown.current = value;
    setKey((previous) => previous + 1);
  }, [value, name, getValues]);
  return {
    key,
    value,
    error: form.formState.errors[name]?.message,
    onChange(next: TeammateDetailsForm[Name]): void {
      shown.current = next;
      edit(name, next);
    },
  };
}
