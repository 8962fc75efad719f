import { AEScriptRunner } from "#CorvelFramework/GraphicsLoader/AEScriptRunner";
import { engine } from "#engine";

// The engine looks here for the runner of composition scripts, each time after it loaded the framework.
engine.global_objects.AEScriptRunner = AEScriptRunner;
