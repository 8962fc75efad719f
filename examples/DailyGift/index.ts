import { Feature } from "#Features/Base/Feature";
import { featuresList } from "#Features/Base/featuresList";
import { DailyGift } from "./DailyGift";

Feature.RegisterFeature(featuresList.eJF_DailyGift, DailyGift);
