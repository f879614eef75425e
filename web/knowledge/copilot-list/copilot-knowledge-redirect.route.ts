/*
 * Redirects in the loader to the knowledge root, keeping the request's query string.
 */
import { type LoaderFunctionArgs, redirect } from "react-router";
import { getKnowledgeRootPath } from "@/services/knowledge/knowledge-paths";

export const loader = ({ request }: LoaderFunctionArgs) =>
  redirect(getKnowledgeRootPath() + new URL(request.url).search);
