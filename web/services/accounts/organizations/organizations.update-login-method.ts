/*
 * Changes the login method that the organization requires. It fetches the current method, checks
 * it against the one the user saw, and only then sets or deletes; the cached list follows after
 * the success.
 */
import { guardText } from "@/foundation/changes/text-conflict";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { type LoginMethodOption, loginMethodsQuery } from "./organizations.get-login-methods";
import { organizationsClient } from "./organizations.instance";

interface LoginMethodChange {
  option: LoginMethodOption;
  opened: LoginMethodOption;
}

export const useChangeLoginMethod = createMutationHook({
  async mutationFn({ option, opened }: LoginMethodChange) {
    const [required] = await loginMethodsQuery.fetch();
    // If the user opened "any" and picks "saml" while "google" is stored by now, the guard throws
    // before a request changes anything.
    guardText(opened, option, required?.login_method ?? "any");
    if (option !== "any") return unwrap(organizationsClient().setLoginMethod({ login_method: option }));
    // The service has no entry for "any", so choosing it deletes the required method. If none is
    // required, nothing is sent.
    return required && unwrapDeletion(organizationsClient().deleteLoginMethod(required));
  },
  // Keeps the shape of the service's list, in which "any" is an empty one.
  onSuccess: (_, { option }) => loginMethodsQuery.set(undefined, option === "any" ? [] : [{ login_method: option }]),
});
