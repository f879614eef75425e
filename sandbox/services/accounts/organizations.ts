import type { Account } from "@/services/accounts/accounts.types";
import { SsoApiErrorType } from "@/services/accounts/sso-api.error";
import type { Backend } from "../../backend";
import { ServiceError } from "../../service-error";
import { answer, readJson, type SandboxContext, type Service } from "../service";

export function defineOrganizations(
  service: Service,
  backend: Backend,
  requireCaller: (c: SandboxContext) => Account,
): void {
  function findOrganization(c: SandboxContext) {
    requireCaller(c);
    const { organization } = backend.workspace;
    const id = c.req.param("id");
    if (id === "my" || id === organization.organization_id) return organization;
    throw new ServiceError(SsoApiErrorType.ResourceNotFound, "Organization not found", { status: 404 });
  }

  service.get("/organizations", (c) => {
    requireCaller(c);
    return answer(c, [backend.workspace.organization]);
  });
  service.get("/organizations/:id", (c) => answer(c, findOrganization(c)));
  service.patch("/organizations/:id", async (c) => {
    const { organization_id: _, ...changes } = await readJson(c);
    return answer(c, Object.assign(findOrganization(c), changes));
  });
}
