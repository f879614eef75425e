import { useLocation } from "react-router";
import { Redirect } from "@/routing/Redirect";
import { structureQuery, useSuspenseCategory } from "@/services/knowledge/structure/source-structure.get";
import { useKnowledgePage } from "../navigation/use-knowledge-page";
import { SourceModalSkeleton } from "./SourceModalSkeleton";

/** The first document of a source. Throws to the error boundary if the source has no categories. */
export function useFirstDocumentId(sourceId: string): string | undefined {
  const { data: structure } = structureQuery.useSuspenseQuery(sourceId);
  const { data: category } = useSuspenseCategory(structure.categories[0]?.name ?? "", sourceId);
  return category.documents[0]?.document_id;
}

interface FirstDocumentRedirectProps {
  sourceId: string;
  /** The path segment of the source's type. */
  segment: "files" | "websites";
}

/** Opens the first document of a source in its place, or the list if there is none. */
export function FirstDocumentRedirect({ sourceId, segment }: FirstDocumentRedirectProps) {
  const { rootPath, navigateToKnowledgeRoot } = useKnowledgePage();
  const { state } = useLocation();
  const documentId = useFirstDocumentId(sourceId);
  if (documentId === undefined) return <Redirect to={rootPath} />;
  return (
    <>
      <SourceModalSkeleton onClose={navigateToKnowledgeRoot} />
      <Redirect to={`${rootPath}/${segment}/${sourceId}/${encodeURIComponent(documentId)}`} state={state} />
    </>
  );
}
