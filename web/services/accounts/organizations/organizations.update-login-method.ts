import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { type LoginMethodOption, loginMethodsQuery } from "./organizations.get-login-methods";
import { organizationsClient } from "./organizations.instance";

export const useChangeLoginMethod = createMutationHook({
  async mutationFn(option: LoginMethodOption) {
    if (option !== "any") return unwrap(organizationsClient().setLoginMethod({ login_method: option }));
    // Read again, because a colleague may have required another method since.
    const [required] = await loginMethodsQuery.fetch();
    return required && unwrapDeletion(organizationsClient().deleteLoginMethod(required));
  },
  onSuccess: (_, option) => loginMethodsQuery.set(undefined, option === "any" ? [] : [{ login_method: option }]),
});
