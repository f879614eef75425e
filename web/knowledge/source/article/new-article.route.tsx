/*
 * Route module for writing a new article, wrapped in `ManagersOnly` because the view itself checks
 * no permission.
 */
import { ManagersOnly } from "../ManagersOnly";
import { NewArticleView } from "./NewArticleView";

export { HubSourceErrorBoundary as ErrorBoundary } from "../PreviewErrorBoundary";
export { SOURCE_HANDLE as handle } from "../RouteSource";

export default function NewArticleRoute() {
  return (
    <ManagersOnly>
      <NewArticleView />
    </ManagersOnly>
  );
}
