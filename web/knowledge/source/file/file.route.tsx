/*
 * Route module of a file address without a document, which hands the source on to
 * `FirstDocumentRedirect` under "files".
 */
import { FirstDocumentRedirect } from "../FirstDocumentRedirect";
import { RouteSource } from "../RouteSource";

export { LearnedSourceErrorBoundary as ErrorBoundary } from "../PreviewErrorBoundary";
export { SOURCE_HANDLE as handle } from "../RouteSource";

export default function FileRoute() {
  return <RouteSource render={(id) => <FirstDocumentRedirect sourceId={id} segment="files" />} />;
}
