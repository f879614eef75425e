import { useRouteError } from "react-router";

export function ErrorBoundary() {
  const error = useRouteError();
  return <pre>{String(error)}</pre>;
}
