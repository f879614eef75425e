import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { organizationQuery } from "./organizations.get";
import { MY, type OrganizationChanges, organizationsClient } from "./organizations.instance";

interface OrganizationUpdate {
  organizationId: string;
  update: OrganizationChanges;
}

export const useUpdateOrganization = createMutationHook({
  mutationFn: ({ organizationId, update }: OrganizationUpdate) =>
    unwrap(organizationsClient().update(organizationId, update)),
  onSuccess(organization, { organizationId }) {
    organizationQuery.set(organizationId, organization);
    if (organizationQuery.read(MY)?.organization_id === organization.organization_id)
      organizationQuery.set(MY, organization);
  },
});
