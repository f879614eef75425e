/*
 * Fetches and caches contact forms in the shape that a chat shows, one entry per organization and
 * form. An entry counts as fresh for a minute, so a changed form has to be removed here to show up
 * sooner.
 */
import { queryOptions } from "@tanstack/react-query";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { contactFormsClient } from "./contact-forms.instance";
import { contactFormsKeys } from "./contact-forms.keys";

const getOptions = (organizationID: string, formID: string) =>
  queryOptions({
    queryKey: contactFormsKeys.chatForm(organizationID, formID),
    queryFn: () => unwrap(contactFormsClient().getChatForm({ organizationID, formID })),
    staleTime: MS_PER_MINUTE,
  });

/** A form as the service renders it for a chat. */
export const chatFormQuery = {
  // Unlike `fetch`, this neither returns the form nor rejects when the request fails.
  prefetch: (organizationID: string, formID: string) => queryClient().prefetchQuery(getOptions(organizationID, formID)),
  fetch: (organizationID: string, formID: string) => queryClient().fetchQuery(getOptions(organizationID, formID)),
  /** Forgets the form for every organization. */
  remove(formID: string): void {
    queryClient().removeQueries({
      queryKey: contactFormsKeys.chatForms,
      // The form id is the last part of the key, so removing `f1` drops its entry under both
      // `org1` and `org2` and keeps that of `f2`.
      predicate: ({ queryKey }) => queryKey.at(-1) === formID,
    });
  },
};
