/*
 * Opens the ticket skill in the workflow creator, creating it only if it can't be found. `setup`
 * loads the two catalogue items, looks the skill up by name, creates a draft if the lookup gives
 * nothing, and navigates once all of that has succeeded.
 */
import { useNavigate } from "react-router";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { unwrap } from "@/foundation/http/api-client";
import { creatorPath } from "@/foundation/paths/creator-paths";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { withSkillOrigin } from "@/foundation/paths/skill-origin";
import { WorkflowTriggerKey } from "@/services/workflows/catalogue-keys";
import { FernholtActionKey } from "@/services/workflows/fernholt-action-key";
import { catalogueItemQuery } from "@/services/workflows/items.get";
import { QUALIFIED_LEAD_SKILL } from "@/services/workflows/qualified-lead-skill";
import { workflowsClient } from "@/services/workflows/workflows.instance";
import { createWorkflow } from "@/services/workflows/workflows.update";

/** The skill's draft, else the published skill. A second one would create a second ticket for each lead. */
async function findSkill(): Promise<string | undefined> {
  const { data } = await unwrap(
    workflowsClient().list({ filter: [{ field: "name", operator: "eq", value: QUALIFIED_LEAD_SKILL.name }] }),
  );
  // A draft wins wherever it is in the list: a published 7 followed by a draft 9 gives 9. An empty
  // list gives undefined, which is what makes `setup` create one.
  return (data.find(({ draft }) => draft) ?? data[0])?.id;
}

/** Opens the skill that creates a ticket for each qualified lead in the workflow creator, at first as a draft. */
export function useCreateTicketSkillSetup(): { setup: () => Promise<void>; isPending: boolean } {
  const navigate = useNavigate();
  const { run, isPending } = useAsyncAction();
  return {
    isPending,
    async setup() {
      // Declared out here because `run` reports only whether `prepare` succeeded, not what it
      // found.
      let id: string | undefined;
      const prepare = async () => {
        // Awaited before the lookup, so a failure here ends `prepare` before any workflow is
        // created.
        await Promise.all(
          [WorkflowTriggerKey.LeadQualified, FernholtActionKey.CreateTicket].map((key) =>
            catalogueItemQuery.ensure(key),
          ),
        );
        // Creation must wait for the lookup, and both use the name in `QUALIFIED_LEAD_SKILL`. That
        // is how a later press finds this draft.
        id = (await findSkill()) ?? (await createWorkflow({ ...QUALIFIED_LEAD_SKILL, draft: true })).id;
      };
      const isDone = await run(prepare, { errorMessage: "Couldn't open the skill builder. Try again." });
      // After a failure the user stays on the page with the error message.
      if (isDone && id) void navigate(withSkillOrigin(creatorPath(id), SettingsPaths.QUALIFICATION));
    },
  };
}
