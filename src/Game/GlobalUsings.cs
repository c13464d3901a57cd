global using Petalwheel.Core;
global using Petalwheel.Engine;
