import "./styles/base.css";
// Before the app: its modules ask for the phone's language and system as they load.
import "./simulator";
import { whenInFront } from "./kit/appLife";
import { startApp } from "./start";

whenInFront(startApp);
