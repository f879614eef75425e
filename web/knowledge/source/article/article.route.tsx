/*
 * Route module of an existing article: `RouteSource` supplies the id, and the view does the rest.
 */
import { RouteSource } from "../RouteSource";
import { ArticleModalView } from "./ArticleModalView";

export { HubSourceErrorBoundary as ErrorBoundary } from "../PreviewErrorBoundary";
export { SOURCE_HANDLE as handle } from "../RouteSource";

export default function ArticleRoute() {
  return <RouteSource render={(id) => <ArticleModalView id={id} />} />;
}
