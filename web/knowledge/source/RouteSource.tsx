import { Fragment, type ReactNode } from "react";
import { useParams } from "react-router";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { SourceOwnershipGuard } from "./SourceOwnershipGuard";

/** The `handle` of every route that shows a source. */
export const SOURCE_HANDLE: RouteHandle = { hideAgentHeader: true, skipSectionNavigation: true };

/** Renders the source that the route names, if its AI agent has it. The Copilot's routes have no agent. */
export function RouteSource({ render }: { render: (id: string) => ReactNode }) {
  const { agentId, id = "" } = useParams();
  const source = <Fragment key={id}>{render(id)}</Fragment>;
  if (!agentId) return source;
  return (
    <SourceOwnershipGuard key={`${agentId} ${id}`} agentId={agentId} sourceId={id}>
      {source}
    </SourceOwnershipGuard>
  );
}
