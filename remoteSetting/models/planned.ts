/** Pages of accessories that other front ends and the phone open by these paths. */
export const plannedPaths = `
/rippleControl /ecc-rippleControl /meter /meterPT /bdmeter /bdmeterPT /rfcontrol /relay1 /relay2 /relay1PT /relay2PT
/bdrfcontrol /bdrelay1 /bdrelay2 /bdrelay1PT /bdrelay2PT
/Fenwyl
`.match(/\S+/g)!
