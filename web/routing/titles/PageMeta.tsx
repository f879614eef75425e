import { useMatches, useParams } from "react-router";
import { DEFAULT_PAGE_TITLE, fillPageTitle, type PageTitle, PRODUCT_NAME, type RouteHandle } from "./page-titles";
import { useTitleBadge } from "./title-badge";

/** The title of the innermost route that has one; null when that screen writes its own. */
function useRouteTitle(): PageTitle | null {
  const handles = useMatches().map((match) => match.handle as RouteHandle | undefined);
  const own = handles.findLast((handle) => handle?.pageTitle !== undefined)?.pageTitle;
  return own === undefined ? DEFAULT_PAGE_TITLE : own;
}

export function DocumentMeta({ title, description }: PageTitle) {
  const badge = useTitleBadge((state) => state.badge);
  return (
    <>
      <title>{`${badge}${title} | ${PRODUCT_NAME}`}</title>
      <meta name="description" content={description} />
    </>
  );
}

/** The window's title and description, as the open route has them. */
export function RoutePageMeta() {
  const title = useRouteTitle();
  const params = useParams();
  return title && <DocumentMeta {...fillPageTitle(title, params)} />;
}

interface PageMetaProps {
  pageTitle: PageTitle;
  /** Values that the route doesn't have, such as the name behind an id. */
  customParams?: Record<string, string>;
  descriptionTransform?: (description: string) => string;
}

/** For a screen that writes its own title; its route has `pageTitle: null`. */
export function PageMeta({
  pageTitle,
  customParams,
  descriptionTransform = (description) => description,
}: PageMetaProps) {
  const params = useParams();
  const { title, description } = fillPageTitle(pageTitle, { ...params, ...customParams });
  return <DocumentMeta title={title} description={descriptionTransform(description)} />;
}
