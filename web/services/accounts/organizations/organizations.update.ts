/*
 * Saves edits to an organization and keeps its cached copies current. If the caller passes the
 * values that the form was opened with, the update is first rebased on the fetched organization,
 * so that the request carries changes rather than the whole form. The service's answer then
 * replaces the cached entry.
 */
import { pickChanges } from "@/foundation/changes/apply-changes";
import { rebaseFields } from "@/foundation/changes/rebase-update";
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { getRegionNameOrCode } from "@/foundation/regions/regions";
import { organizationQuery } from "./organizations.get";
import { MY, type OrganizationChanges, organizationsClient } from "./organizations.instance";

interface OrganizationUpdate {
  organizationId: string;
  update: OrganizationChanges;
  opened?: OrganizationChanges;
}

/** The service merges the company's details field by field. */
async function getChanges({ organizationId, update, opened }: OrganizationUpdate): Promise<OrganizationChanges> {
  // Without the opening values there is nothing to compare with, so the update goes out as given
  // and nothing is fetched.
  if (!opened) return update;
  const { company: details = {}, ...stored } = await organizationQuery.fetch(organizationId);
  // The sign-up stores the country's code, and the form its name.
  const company = { ...details, country: getRegionNameOrCode(details.country ?? "") };
  const changes = rebaseFields(opened, update, { ...stored, company }, organizationId);
  return { ...changes, company: pickChanges(company, changes.company ?? {}) };
}

export const useUpdateOrganization = createMutationHook({
  mutationFn: async (variables: OrganizationUpdate) =>
    unwrap(organizationsClient().update(variables.organizationId, await getChanges(variables))),
  onSuccess(organization, { organizationId }) {
    organizationQuery.set(organizationId, organization);
    // The same organization can be cached under its id and under MY; setting only the first would
    // leave the other with old values.
    if (organizationQuery.read(MY)?.organization_id === organization.organization_id)
      organizationQuery.set(MY, organization);
  },
});
