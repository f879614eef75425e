/*
 * Plays through a conflict over the required login method: the user saw "any", but the mocked
 * service already answers with Google. The same change is run twice, and only the second run may
 * reach the service.
 */
import { expect, test } from "vitest";
import { TextConflictError } from "@/foundation/query/text-conflict-error";
import { mockService } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { runMutation } from "@/testing/run-mutation";
import { useChangeLoginMethod } from "./organizations.update-login-method";

mockToken();

test("a login method that a colleague has required meanwhile is replaced only once the user knows of it", async () => {
  const changes: unknown[] = [];
  // A request with a body is recorded as a change; one without gets the current list.
  mockService({ login_methods: (body?: object) => (body ? changes.push(body) : [{ login_method: "google" }]) });
  const change = () => runMutation(useChangeLoginMethod, { option: "saml", opened: "any" });
  await expect(change()).rejects.toThrow(TextConflictError);
  await change();
  // A single entry shows that the rejected run sent nothing.
  expect(changes).toEqual([{ login_method: "saml" }]);
});
