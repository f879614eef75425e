/*
 * Lists the applications, looks them up and switches their installation on and off. What exists is
 * in `workspace.applications`; what is installed is a separate list of ids, so installing leaves
 * the application's own record alone. Each route checks the account first, either directly or
 * through `findApplication`.
 */
import type { Backend } from "../../backend";
import type { Fields } from "../../fields";
import { ServiceError } from "../../service-error";
import { answer, createService, requireAccount, type SandboxContext } from "../service";

const ERROR_CODES: Record<string, string> = { internal: "INTERNAL", not_found: "APPLICATION_NOT_FOUND" };

/**
 * A type outside the table is upper-cased: "not_found" becomes "APPLICATION_NOT_FOUND", but
 * "conflict" would become "CONFLICT".
 */
const describe = ({ type, message }: ServiceError): Fields => ({
  code: ERROR_CODES[type] ?? type.toUpperCase(),
  message,
});

/** The marketplace of applications that extend chats and tickets. */
export const createApplicationsService = (backend: Backend) =>
  createService(backend, describe, (service) => {
    const isInstalled = ({ id }: { id: string }) => backend.workspace.installedApplicationIds.includes(id);

    // The account check comes first, so a caller who fails it gets that error and not a 404.
    function findApplication(c: SandboxContext) {
      requireAccount(backend, c);
      const application = backend.workspace.applications.find(({ id }) => id === c.req.param("id"));
      if (!application) throw new ServiceError("not_found", "There is no such application", { status: 404 });
      return application;
    }

    // `installed` and `published` fit the pattern `/:id` too, so keep both routes ahead of it.
    service.get("/v2/applications/installed", (c) => {
      requireAccount(backend, c);
      return answer(c, backend.workspace.applications.filter(isInstalled));
    });
    service.get("/v2/applications/published", (c) => {
      requireAccount(backend, c);
      return answer(c, backend.workspace.applications);
    });
    service.get("/v2/applications/:id", (c) => answer(c, findApplication(c)));
    service.get("/v2/applications/:id/instance", (c) => {
      const application = findApplication(c);
      // An application that exists but isn't installed has no instance, although `/:id` still
      // describes it.
      if (!isInstalled(application)) {
        throw new ServiceError("not_found", "The application isn't installed", { status: 404 });
      }
      return answer(c, {
        application_id: application.id,
        organization_id: backend.workspace.organization.organization_id,
      });
    });
    service.put("/v2/applications/:id/install", (c) => {
      const application = findApplication(c);
      const { workspace } = backend;
      // Keeps each id from being added twice; installing again succeeds without a change.
      if (!isInstalled(application)) {
        workspace.installedApplicationIds = [...workspace.installedApplicationIds, application.id];
      }
      return answer(c);
    });
    service.delete("/v2/applications/:id/install", (c) => {
      const application = findApplication(c);
      const { workspace } = backend;
      // Removing an id that isn't there leaves the same ids, so this request can be repeated too.
      workspace.installedApplicationIds = workspace.installedApplicationIds.filter((id) => id !== application.id);
      return answer(c);
    });
  });
