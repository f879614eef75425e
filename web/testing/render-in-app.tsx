import { QueryClientProvider } from "@tanstack/react-query";
import { createContext, type ReactElement, type ReactNode, Suspense, use } from "react";
import { createMemoryRouter, type RouteObject, RouterProvider } from "react-router";
import { onTestFinished } from "vitest";
import { render } from "vitest-browser-react";
import { queryClient } from "@/foundation/query/query-client.instance";

export interface RenderOptions {
  /** The URL to start at, without `/app`. A list is the history, with the current entry last. */
  at?: string | string[];
  /** The route pattern that an element is mounted at, for its `useParams`. */
  path?: string;
  /** A layout route around everything; it renders an `Outlet`. */
  layout?: RouteObject;
}

const ElementContext = createContext<ReactNode>(null);
const CurrentElement = () => use(ElementContext);

export function CacheProvider({ children }: { children: ReactNode }) {
  return <QueryClientProvider client={queryClient()}>{children}</QueryClientProvider>;
}

/**
 * Renders an element or routes with the router and the page's cache, but without a backend: the test fills the cache
 * or mocks the service. To test a screen against the sandbox, use `renderScreen`.
 */
export async function renderInApp(
  content: ReactElement | RouteObject[],
  { at = "/", path = "*", layout }: RenderOptions = {},
) {
  // Leaving the element's route is a navigation like any other, not a "404 Not Found".
  const elsewhere = path === "*" ? [] : [{ path: "*", element: null }];
  const routes = Array.isArray(content) ? content : [{ path, Component: CurrentElement }, ...elsewhere];
  const router = createMemoryRouter([{ HydrateFallback: () => null, ...layout, index: false, children: routes }], {
    initialEntries: [at].flat(),
  });
  onTestFinished(() => router.dispose());

  const wrapper = ({ children }: { children: ReactNode }) => (
    <CacheProvider>
      <ElementContext value={children}>
        <Suspense>
          <RouterProvider router={router} useTransitions={false} />
        </Suspense>
      </ElementContext>
    </CacheProvider>
  );
  const screen = await render(Array.isArray(content) ? null : content, { wrapper });
  return {
    ...screen,
    router,
    /** The current path with its search parameters. */
    getUrl: () => router.state.location.pathname + router.state.location.search,
  };
}
