/*
 * Redirects on render to the knowledge root, keeping the query string and the navigation state.
 */
import { useLocation } from "react-router";
import { Redirect } from "@/routing/Redirect";
import { getKnowledgeRootPath } from "@/services/knowledge/knowledge-paths";

export default function CopilotKnowledgeRedirect() {
  const { search, state } = useLocation();
  return <Redirect to={getKnowledgeRootPath() + search} state={state} />;
}
