import { CGame } from "#PublicInterface";
import { CoralReef } from "./CoralReef";

/** The id by which the machine's data files name their game class. */
const ENGINE_ID = 7001;

CGame.RegisterGameEngine(ENGINE_ID, CoralReef);
