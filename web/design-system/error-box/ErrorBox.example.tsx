/*
 * Renders the box with the standard content of four error types, inside a memory router because
 * the box calls `useNavigate`, which throws outside a router.
 */
import { MemoryRouter } from "react-router";
import { ErrorBox } from "./ErrorBox";
import { ErrorType, errorContent } from "./error-content";

function Shown({ type }: { type: ErrorType }) {
  return (
    <MemoryRouter>
      <ErrorBox {...errorContent[type]} />
    </MemoryRouter>
  );
}

export const NotFound = () => <Shown type={ErrorType.NotFound} />;
export const Forbidden = () => <Shown type={ErrorType.Forbidden} />;
export const Offline = () => <Shown type={ErrorType.NetworkError} />;
export const NotSignedIn = () => <Shown type={ErrorType.Unauthorized} />;
