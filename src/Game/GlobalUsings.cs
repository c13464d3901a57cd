global using Petalwheel.Engine;
