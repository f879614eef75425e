import { ErrorBox } from "@/design-system/error-box/ErrorBox";
import { ErrorType, errorContent } from "@/design-system/error-box/error-content";
import { useForgetPage } from "../sections/use-track-section-navigation";
import type { RouteHandle } from "../titles/page-titles";

const content = errorContent[ErrorType.NotFound];

export const handle: RouteHandle = { pageTitle: { title: "Page not found", description: content.details } };

/** Matches every unknown URL. Without a match the router would hydrate the static start page with an error page. */
export default function NotFoundPage() {
  useForgetPage();
  return <ErrorBox {...content} />;
}
