export { InboxIndexRedirect as default } from "./InboxIndexRedirect";
