export { ChatsErrorBoundary as ErrorBoundary } from "./errors/ChatsErrorBoundary";
export { ChatThreadRedirect as default } from "./thread/ChatThreadRedirect";
