import { useMemo } from "react";
import { useParams } from "react-router";
import { stripBasename } from "@/foundation/links/strip-basename";
import {
  type CreatorLocationState,
  carryCreatorReturn,
  keepWorkflowSeed,
  withCreatorReturn,
} from "@/foundation/paths/creator-location-state";
import { creatorPath, isCreatorExecutionsPath, replaceCreatorWorkflowId } from "@/foundation/paths/creator-paths";
import { PLAYBOOK } from "@/foundation/paths/location-name";
import { getSkillOrigin } from "@/foundation/paths/skill-origin";
import { useRouter } from "@/routing/use-router";

const NEW_WORKFLOW = "new";

interface MoveOptions {
  /** Returns the state of the next history entry. */
  toState?: (state: CreatorLocationState | null) => CreatorLocationState | undefined;
  replace?: boolean;
}

/** Returns a function that goes to another screen of the creator and keeps the query. */
function useCreatorMove() {
  const router = useRouter();
  return useMemo(() => {
    // A screen may call this long after it rendered, so the location is read at that time.
    const getLocation = () => {
      const { pathname, ...location } = router.state.location;
      return { ...location, pathname: stripBasename(pathname) };
    };
    const move = (pathname: string, { toState = keepWorkflowSeed, replace = false }: MoveOptions = {}) => {
      const { search, state } = getLocation();
      void router.navigate({ pathname, search }, { state: toState(state), replace });
    };
    return { router, getLocation, move };
  }, [router]);
}

export function useCreatorNavigation() {
  const { router, getLocation, move } = useCreatorMove();
  return useMemo(
    () => ({
      openPublish: (workflowId = NEW_WORKFLOW) =>
        move(creatorPath(workflowId, "publish"), { toState: withCreatorReturn }),
      toWorkflow: (workflowId: string) => move(creatorPath(workflowId)),
      toExecution: (workflowId: string, executionId?: string) =>
        move(creatorPath(workflowId, "executions", executionId)),
      openExecute: (workflowId: string) => move(creatorPath(workflowId, "execute"), { toState: withCreatorReturn }),
      /** Returns to the page that the creator was opened from. */
      exit: () => void router.navigate(getSkillOrigin(new URLSearchParams(getLocation().search)) ?? PLAYBOOK),
      /** For a new workflow that has just got its ID. */
      replaceWorkflowId: (workflowId: string) =>
        move(replaceCreatorWorkflowId(getLocation().pathname, workflowId), {
          toState: carryCreatorReturn,
          replace: true,
        }),
    }),
    [router, getLocation, move],
  );
}

/** Returns a function that closes a dialog of the creator. */
export function useCloseCreatorModal(): () => void {
  const { id = NEW_WORKFLOW } = useParams();
  const { router, getLocation, move } = useCreatorMove();
  return () => {
    if (getLocation().state?.canReturn) void router.navigate(-1);
    else move(creatorPath(id), { replace: true });
  };
}

/** Returns a function that closes a side panel of the creator. */
export function useCloseCreatorInspector(): () => void {
  const { id = NEW_WORKFLOW, execution } = useParams();
  const { getLocation, move } = useCreatorMove();
  return () => {
    const isInRuns = isCreatorExecutionsPath(getLocation().pathname);
    move(isInRuns ? creatorPath(id, "executions", execution) : creatorPath(id));
  };
}
