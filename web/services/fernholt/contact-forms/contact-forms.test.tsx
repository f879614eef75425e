/*
 * Checks in a browser that creating and updating a contact form leaves the caches correct. It runs
 * the real mutation hooks against the shared query client, then reads the results through the form
 * list and the chat form query.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { queryClient } from "@/foundation/query/query-client.instance";
import { openWorkspace } from "@/testing/render-screen";
import { chatFormQuery } from "./contact-forms.chat-form";
import { contactForms } from "./contact-forms.list";
import { useCreateContactForm, useUpdateContactForm } from "./contact-forms.update";

/**
 * Settings with a single input whose `value` is the question; the chat form returns it as the
 * field's `label`.
 */
const asking = (value: string) => ({ fields: [{ ID: "question", type: "input" as const, value }] });

test("a new form is listed once, and a chat gets its changes at once", async () => {
  await openWorkspace();
  const { result } = await renderHook(() => ({ create: useCreateContactForm(), update: useUpdateContactForm() }), {
    // The hooks must use the same client as the queries below, or their cache writes would go
    // unseen.
    wrapper: ({ children }) => <QueryClientProvider client={queryClient()}>{children}</QueryClientProvider>,
  });
  const create = { name: "Gift", teamID: "team", qtroGroupIDs: [], visible: true, settings: asking("For whom?") };
  const { ID } = await result.current.create.mutateAsync({ create });
  // Counts the id instead of looking for it, so a duplicate entry fails the test too.
  expect((await contactForms.list.ensure()).filter((id) => id === ID)).toHaveLength(1);

  const getLabel = async () => (await chatFormQuery.fetch("organization", ID)).fields[0]?.label;
  // This read also fills the cache. The entry stays fresh for a minute, so the last check passes
  // only if the update removes or replaces it.
  expect(await getLabel()).toBe("For whom?");
  await result.current.update.mutateAsync({ contactFormID: ID, update: { settings: asking("Which occasion?") } });
  expect(await getLabel()).toBe("Which occasion?");
});
