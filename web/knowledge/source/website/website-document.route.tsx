/*
 * Route of a single website page: the document id comes from the address, the source id from
 * `RouteSource`.
 */
import { useParams } from "react-router";
import { RouteSource } from "../RouteSource";
import { WebsiteDocumentModalView } from "./WebsiteDocumentModalView";

export { LearnedSourceErrorBoundary as ErrorBoundary } from "../PreviewErrorBoundary";
export { SOURCE_HANDLE as handle } from "../RouteSource";

export default function WebsiteDocumentRoute() {
  // React Router has already decoded the id that the links encode.
  const { documentId = "" } = useParams();
  return <RouteSource render={(id) => <WebsiteDocumentModalView id={id} documentId={documentId} />} />;
}
