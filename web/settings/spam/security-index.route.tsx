/*
 * Redirects to the spam settings, replacing the history entry so Back skips it.
 */
import { Navigate } from "react-router";

export default function SecurityIndexRedirect() {
  return <Navigate to="/settings/security/spam" replace />;
}
